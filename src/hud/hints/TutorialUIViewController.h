#pragma once

#include "ui/views/BaseUIViewController.h"

/// What the tutorial asks of the player.
enum class TutorialUIState
{
    None,
    LookAndMove,
    ProceedToMissionControl,
    TapToShoot
};

/// The prompts of the tutorial, and the way out of it.
class TutorialUIViewController : public BaseUIViewController<TutorialUIViewController>
{
public:
    /// Shows the prompt of a state and no other.
    void SetState(TutorialUIState state) const;

    /// Leaves for the main menu.
    void OnSkipPress();

    DESCRIBE_AFTER(BaseUIViewController, TutorialUIViewController, m_LookMove, m_TapToShoot, m_ProceedToMissionControl,
                   OnSkipPress)

private:
    void OnOpenStart() override { SetState(TutorialUIState::None); }

    Ref<SceneObject> m_LookMove;
    Ref<SceneObject> m_TapToShoot;
    Ref<SceneObject> m_ProceedToMissionControl;
};
