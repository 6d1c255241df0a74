#pragma once

#include "core/util/StateMachine.h"

/// The one state of the local player in which he has a say. The others only mark what he does instead.
class PlayerPlayingState : public IState
{
public:
    void OnEnter() override;
    void OnExit() override;
};
