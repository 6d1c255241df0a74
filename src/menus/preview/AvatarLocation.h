#pragma once

#include "engine/base/Enumeration.h"

/// Where the player's character stands behind the pages of the main menu.
enum class AvatarLocation
{
    Center,
    Offset, ///< at the side
    OffScreen
};
ENUMERATION(AvatarLocation, Center, Offset, OffScreen)
