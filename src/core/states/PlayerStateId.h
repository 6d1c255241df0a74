#pragma once

#include "engine/base/Enumeration.h"

/// What the player does in the match.
enum class PlayerStateId
{
    None,
    Playing,
    Paused,
    OutOfMatch,
    Dead
};
ENUMERATION(PlayerStateId, None, Playing, Paused, OutOfMatch, Dead)
