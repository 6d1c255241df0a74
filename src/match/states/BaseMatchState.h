#pragma once

#include "core/util/StateMachine.h"
#include "net/protocol/MatchEnumerations.h"

class MultiplayerGameState;

/// A phase of a match. The log tells when it begins and ends; an override calls its base first.
class BaseMatchState : public IState
{
public:
    void OnEnter() override;
    void OnExit() override;

protected:
    /// Takes the match, which owns the state.
    BaseMatchState(MultiplayerGameState& match, MatchState id) : m_GameState(match), m_Id(id) {}

    MultiplayerGameState& m_GameState;

private:
    const MatchState m_Id;
};
