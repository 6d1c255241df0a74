#pragma once

#include "engine/base/Enumeration.h"

/// Why the game kept a player out of a room, as the server says it.
enum class RoomEnterFailureCause
{
    None, ///< the server gave no reason
    Generic,
    AlreadyLoggedIn,
    RoomBlocked
};
ENUMERATION(RoomEnterFailureCause, None, Generic, AlreadyLoggedIn, RoomBlocked)
