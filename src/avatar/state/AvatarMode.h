#pragma once

#include "engine/base/Enumeration.h"

/// What is seen of a player: nothing yet, the whole figure, or the hands.
enum class AvatarMode
{
    None,
    ThirdPerson,
    FirstPerson
};
ENUMERATION(AvatarMode, None, ThirdPerson, FirstPerson)
