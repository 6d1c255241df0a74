#include "match/states/WarmupMatchState.h"

#include "avatar/input/InputManager.h"
#include "avatar/motor/CharacterMotor.h"
#include "avatar/players/BaseAvatar.h"
#include "combat/volumes/LadderTrigger.h"
#include "core/states/MapConfiguration.h"
#include "hud/states/HUDStateController.h"
#include "match/flow/MultiplayerGameState.h"
#include "menus/matchmaking/MatchmakingUIViewController.h"

void WarmupMatchState::OnEnter()
{
    BaseMatchState::OnEnter();
    m_GameState.WatchConnection(true);
    CharacterMotor::Instance()->SetMovementEnabled(false);
    InputManager::Instance()->SetInputEnabled(false);
    if (const auto matchmaking = MatchmakingUIViewController::Instance())
        matchmaking->Close();

    for (const auto& [number, avatar] : m_GameState.Avatars)
        avatar->SetTraceable(false);
    if (m_GameState.Map && m_GameState.GameMode() == GameMode::Infected)
        for (const auto& ladder : m_GameState.Map->Object().GetAllBelow<LadderTrigger>())
            ladder->Object().SetActive(false);

    if (const auto hud = HUDStateController::Instance())
    {
        hud->Reset();
        hud->SetState(HUDState::WarmUp);
    }
}

void WarmupMatchState::OnExit()
{
    BaseMatchState::OnExit();
    InputManager::Instance()->SetInputEnabled(true);
    CharacterMotor::Instance()->SetMovementEnabled(true);
    m_GameState.WatchConnection(false);
}
