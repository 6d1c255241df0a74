#include "match/states/ModeMatchState.h"

#include "avatar/input/InputManager.h"
#include "avatar/motor/CharacterMotor.h"
#include "avatar/players/LocalAvatar.h"
#include "hud/states/HUDStateController.h"
#include "match/flow/MultiplayerGameState.h"

ModeMatchState::ModeMatchState(MultiplayerGameState& match, const ModeRules& rules)
    : BaseMatchState(match, rules.PlayState)
    , m_Rules(rules)
{
}

void ModeMatchState::OnEnter()
{
    BaseMatchState::OnEnter();
    m_GameState.IsMatchInProgress = true;
    m_GameState.WatchConnection(true);
    m_GameState.PlayerStateMachine.SetState(PlayerStateId::Playing);
    m_GameState.OnPlayerPaused = [this] { OnPlayerPaused(); };
    m_GameState.OnPlayerUnpaused = [this] { OnPlayerUnpaused(); };

    InputManager::Instance()->SetInputEnabled(true); // also for one who came to life before this phase
    if (m_Rules.Mode == GameMode::Training)
        CharacterMotor::Instance()->SetMovementEnabled(true);
    else if (const auto avatar = m_GameState.MyAvatar)
        avatar->SetAvatarMode(AvatarMode::FirstPerson, avatar->ActiveWeaponSlot());

    if (const auto hud = HUDStateController::Instance())
        hud->SetState(m_Rules.PlayHud);
}

void ModeMatchState::OnExit()
{
    BaseMatchState::OnExit();
    if (m_Rules.Mode != GameMode::Training && m_GameState.MyAvatar)
        m_GameState.MyAvatar->ResetSpawnCounter();
    m_GameState.OnPlayerPaused = m_GameState.OnPlayerUnpaused = {};
    m_GameState.IsMatchInProgress = false;
    m_GameState.WatchConnection(false);
}

void ModeMatchState::OnPlayerPaused() const
{
    m_GameState.PlayerStateMachine.SetState(PlayerStateId::Paused);
}

void ModeMatchState::OnPlayerUnpaused() const
{
    // One who paused while he was dead is dead still.
    const bool isDead = m_GameState.MyAvatar && m_GameState.MyAvatar->IsDead;
    m_GameState.PlayerStateMachine.SetState(isDead ? PlayerStateId::Dead : PlayerStateId::Playing);
}
