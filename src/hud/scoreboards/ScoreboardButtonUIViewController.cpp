/*
 * Turns a press into an override of the HUD state and a release into its end. The screen button
 * and the gamepad share the same two handlers, and a flag remembers whether the scoreboard is
 * still up.
 */
#include "hud/scoreboards/ScoreboardButtonUIViewController.h"

#include "avatar/input/GamepadManager.h"
#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"
#include "hud/states/HUDStateController.h"
#include "match/states/ModeRules.h"

void ScoreboardButtonUIViewController::OnButtonPress()
{
    if (m_Customizing || !GameManager::IsMultiplayer() || GameManager::GameState()->IsPausedPlayerState())
        return;
    const auto scoreboard = ModeRules::OfMatch().Scoreboard;
    if (scoreboard == HUDState::None)
        return;
    HUDStateController::Instance()->SetOverrideState(scoreboard);
    // Set after the state changes, because that change closes the views, and closing clears the
    // flag.
    m_ShowsScoreboard = true;
}

void ScoreboardButtonUIViewController::OnButtonRelease()
{
    if (m_ShowsScoreboard)
        HUDStateController::Instance()->ResumeState();
}

void ScoreboardButtonUIViewController::OnUpdate()
{
    BaseUIViewController::OnUpdate();
    if (!IsViewEnabled())
        return;
    const bool isPressed = GamepadManager::Instance()->IsPressed(GamepadButtonMapping::Scoreboard);
    // Stores the new state and compares it with the old, so a button held over many frames acts
    // once when pressed and once when let go.
    if (std::exchange(m_GamepadPressed, isPressed) == isPressed)
        return;
    if (isPressed)
        OnButtonPress();
    else
        OnButtonRelease();
}

void ScoreboardButtonUIViewController::OnCustomHUDToggle(const CustomHUDToggleEvent& event)
{
    m_Customizing = event.Enabled;
    SetVisibility();
}

void ScoreboardButtonUIViewController::SetVisibility() const
{
    // While the HUD is being customized the button shows in any mode, so that it can be arranged,
    // though a press then does nothing.
    m_ScoreboardButton->SetActive(m_Customizing || ModeRules::OfMatch().IsVersus());
}

COMPONENT(ScoreboardButtonUIViewController)
