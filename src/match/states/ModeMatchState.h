#pragma once

#include "match/states/BaseMatchState.h"
#include "match/states/ModeRules.h"

/// The phase in which a mode is played, and in which the player may pause.
class ModeMatchState : public BaseMatchState
{
public:
    ModeMatchState(MultiplayerGameState& match, const ModeRules& rules);

    void OnEnter() override;
    void OnExit() override;

private:
    void OnPlayerPaused() const;
    void OnPlayerUnpaused() const;

    const ModeRules& m_Rules;
};
