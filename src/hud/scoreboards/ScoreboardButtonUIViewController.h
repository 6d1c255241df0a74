#pragma once

#include "ui/views/BaseUIViewController.h"

/// The button that shows the scoreboard for as long as it is held, on the screen or on a gamepad.
class ScoreboardButtonUIViewController : public BaseUIViewController<ScoreboardButtonUIViewController>
{
public:
    /// Lays the mode's scoreboard over the HUD.
    void OnButtonPress();

    /// Takes it away again, unless something else has taken its place.
    void OnButtonRelease();

    DESCRIBE_AFTER(BaseUIViewController, ScoreboardButtonUIViewController, m_ScoreboardButton, OnButtonPress,
                   OnButtonRelease)

private:
    bool SubscribeEvents() const override { return true; }
    void OnUpdate() override;
    void OnOpenStart() override { SetVisibility(); }
    void OnCloseStart() override { m_ShowsScoreboard = false; }
    void OnCustomHUDToggle(const CustomHUDToggleEvent& event) override;

    void SetVisibility() const;

    Ref<SceneObject> m_ScoreboardButton;
    bool m_GamepadPressed = false;
    bool m_ShowsScoreboard = false; ///< until the HUD next changes, which closes all its views
    bool m_Customizing = false;
};
