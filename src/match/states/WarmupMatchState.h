#pragma once

#include "match/states/BaseMatchState.h"

/// Holds the players still until a round begins.
class WarmupMatchState : public BaseMatchState
{
public:
    explicit WarmupMatchState(MultiplayerGameState& match) : BaseMatchState(match, MatchState::Warmup) {}

    void OnEnter() override;
    void OnExit() override;
};
