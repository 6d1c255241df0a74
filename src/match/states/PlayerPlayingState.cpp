#include "match/states/PlayerPlayingState.h"

#include "avatar/input/InputManager.h"

void PlayerPlayingState::OnEnter()
{
    InputManager::Instance()->SetInputEnabled(true);
}

void PlayerPlayingState::OnExit()
{
    InputManager::Instance()->SetInputEnabled(false);
}
