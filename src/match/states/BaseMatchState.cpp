#include "match/states/BaseMatchState.h"

#include "engine/base/Format.h"

void BaseMatchState::OnEnter()
{
    Log::Info(Format("-------- GAMESTATE ENTER {0}MatchState --------", m_Id));
}

void BaseMatchState::OnExit()
{
    Log::Info(Format("-------- GAMESTATE EXIT {0}MatchState --------", m_Id));
}
