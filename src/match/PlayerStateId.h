#pragma once

#include "engine/base/Enumeration.h"

/// What the local player does in a match.
enum class PlayerStateId
{
    None,
    Playing,
    Paused,
    OutOfMatch,
    Dead
};
ENUMERATION(PlayerStateId, None, Playing, Paused, OutOfMatch, Dead)
