#pragma once

#include "engine/base/Enumeration.h"

/// Where a finger was flicked.
enum class SwipeDirection
{
    None,
    Up,
    Down,
    Left,
    Right
};
ENUMERATION(SwipeDirection, None, Up, Down, Left, Right)
