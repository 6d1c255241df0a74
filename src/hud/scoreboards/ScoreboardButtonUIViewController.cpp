#include "hud/scoreboards/ScoreboardButtonUIViewController.h"

#include "avatar/input/GamepadManager.h"
#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"
#include "hud/states/HUDStateController.h"

static const std::map<GameMode, HUDState> SCOREBOARDS{{GameMode::Scavenge, HUDState::ScavengeScoreboard},
                                                      {GameMode::Elimination, HUDState::EliminationScoreboard},
                                                      {GameMode::Mayhem, HUDState::MayhemScoreboard},
                                                      {GameMode::TeamDeathmatch, HUDState::TeamDeathmatchScoreboard},
                                                      {GameMode::Infected, HUDState::InfectionScoreboard}};

void ScoreboardButtonUIViewController::OnButtonPress()
{
    if (m_Customizing || !GameManager::IsMultiplayer() || GameManager::GameState()->IsPausedPlayerState())
        return;
    const auto state = SCOREBOARDS.find(GameManager::GameState()->GameMode());
    if (state == SCOREBOARDS.end())
        return;
    HUDStateController::Instance()->SetOverrideState(state->second);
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
    const auto mode = GameManager::IsMultiplayer() ? GameManager::GameState()->GameMode() : GameMode::Training;
    m_ScoreboardButton->SetActive(m_Customizing || (mode != GameMode::Training && mode != GameMode::Scavenge));
}

COMPONENT(ScoreboardButtonUIViewController)
