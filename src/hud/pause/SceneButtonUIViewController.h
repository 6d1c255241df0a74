#pragma once

#include "ui/views/BaseUIViewController.h"

/// The pause button of a match and its panel: resume, settings, arrange the controls, quit.
class SceneButtonUIViewController : public BaseUIViewController<SceneButtonUIViewController>
{
public:
    /// Pauses and shows the panel.
    void OnPauseButtonPress();

    /// Hides the panel, plays on, and takes away what lay over the HUD.
    void OnResumeButtonPress();

    DESCRIBE_AFTER(BaseUIViewController, SceneButtonUIViewController, m_PausePanel, OnPauseButtonPress,
                   OnResumeButtonPress, OnSettingsButtonPress, OnHUDCustomisePress, OnQuitButtonPress,
                   OnBackButtonPress, OnSkipButtonPressed)

private:
    bool SubscribeEvents() const override { return true; }
    void OnUpdate() override;
    void OnFocus(bool hasFocus) override;
    void OnOpenStart() override;
    void OnCustomHUDToggle(const CustomHUDToggleEvent& event) override { event.Enabled ? Close() : Open(); }
    void OnWeaponScope(const WeaponScopeEvent& event) override;
    void OnMatchStart(const MatchStartEvent&) override;
    void OnMatchEnd(const MatchEndEvent&) override { Close(); }

    void OnSettingsButtonPress();
    void OnHUDCustomisePress();
    void OnQuitButtonPress();
    void OnBackButtonPress();
    void OnSkipButtonPressed() { OnBackButtonPress(); }

    static void Pause();
    static void OnQuitGame();

    Ref<SceneObject> m_PausePanel;
    bool m_ButtonPressed = false; ///< the gamepad's, in the last frame
};
