#pragma once

#include "ui/views/BaseUIViewController.h"

/// The pause button of a match and its panel: resume, settings, arrange the controls, quit. The training ground has
/// a button besides that leaves it at once.
class SceneButtonUIViewController : public BaseUIViewController<SceneButtonUIViewController>
{
public:
    /// Pauses and shows the panel.
    void OnPauseButtonPress();

    /// Hides the panel, plays on, and takes away what lay over the HUD.
    void OnResumeButtonPress();

    bool ShowsPausePanel() const { return IsShown() && m_PausePanel->IsActiveSelf(); }

    DESCRIBE_AFTER(BaseUIViewController, SceneButtonUIViewController, m_PausePanel, m_BackButton, m_SkipButton,
                   OnPauseButtonPress, OnResumeButtonPress, OnSettingsButtonPress, OnHUDCustomisePress,
                   OnQuitButtonPress, OnBackButtonPress, OnSkipButtonPressed)

private:
    bool SubscribeEvents() const override { return true; }
    void OnUpdate() override;
    void OnFocus(bool hasFocus) override;
    void OnOpenStart() override;
    void OnCustomHUDToggle(const CustomHUDToggleEvent& event) override;
    void OnWeaponScope(const WeaponScopeEvent& event) override;
    void OnMatchStart(const MatchStartEvent&) override;
    void OnPlayerRespawn(const PlayerRespawnEvent& event) override;
    void OnMatchEnd(const MatchEndEvent&) override { Close(); }

    void OnSettingsButtonPress();
    void OnHUDCustomisePress();
    void OnQuitButtonPress();
    void OnBackButtonPress();
    void OnSkipButtonPressed() { OnBackButtonPress(); }

    static void Pause();
    static void OnQuitGame();

    Ref<SceneObject> m_PausePanel;
    Ref<SceneObject> m_BackButton;
    Ref<SceneObject> m_SkipButton; ///< in its place, in the player's first session
    bool m_Customizing = false;
    bool m_ButtonPressed = false; ///< the gamepad's, in the last frame
};
