#pragma once

#include "match/flow/PlayedGameState.h"

/// Lets a developer try a map without a room: there is no match, and nobody hears of what he hits.
class DebugGameState : public PlayedGameState
{
public:
    DebugGameState() : PlayedGameState(GameStateType::Debug) {}

    /// Puts the player on the map's spawn point, if it has one; the first time makes his avatar.
    void Respawn() override;

    // What the bases say.

    ::GameMode GameMode() const override { return ::GameMode::Training; }
    void LateUpdate() override {}
    void Suicide(PlayerDeathType, int32_t) override {}
};
