#pragma once

#include "engine/input/Touch.h"
#include "ui/views/BaseUIViewController.h"

/// Shows the stick under the left thumb: its ring where the finger came down, and its knob where that is now. The
/// moving itself is TouchManager's.
class MoveInputUIViewController : public BaseUIViewController<MoveInputUIViewController>
{
public:
    /// Shows or hides ring and knob.
    void SetVisible(bool isVisible) const;

    /// Begins to show the first finger that has come down in this frame, and ends to show any.
    void StartTracking();
    void StopTracking();

    /// Moves the knob, if this is the finger that is shown.
    void UpdateTouch(const Touch& touch);

    /// Whether a pixel lies in the view.
    bool InArea(glm::vec2 position) const;

    UIGroup Group() const override { return UIGroup::HUD; }

    DESCRIBE_AFTER(BaseUIViewController, MoveInputUIViewController, m_Background, m_Nipple, m_Range)

private:
    bool SubscribeEvents() const override { return true; }
    void OnLateUpdate() override;
    void OnOpenFinish() override { StopTracking(); }
    void OnPlayerDied(const PlayerDiedEvent& event) override;
    void OnPlayerRespawn(const PlayerRespawnEvent& event) override;

    Ref<SceneObject> m_Background;
    Ref<SceneObject> m_Nipple;
    float m_Range = 5; ///< how far the knob may go, in units of the canvas
    bool m_IsAlive = true;
    std::optional<int> m_TrackingIndex; ///< the finger that is shown
};
