#include "match/states/PlayerPlayingState.h"

#include "avatar/input/InputManager.h"
#include "match/flow/MultiplayerGameState.h"

void PlayerPlayingState::OnEnter()
{
    // Who comes back from a pause between two rounds may not shoot from behind the table.
    InputManager::Instance()->SetInputEnabled(MultiplayerGameState::Current()->IsMatchInProgress);
}

void PlayerPlayingState::OnExit()
{
    InputManager::Instance()->SetInputEnabled(false);
}
