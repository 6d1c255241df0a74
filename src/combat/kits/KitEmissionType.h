#pragma once

#include "engine/base/Enumeration.h"

/// How a kit leaves the hand.
enum class KitEmissionType
{
    Place,
    Throw
};
ENUMERATION(KitEmissionType, Place, Throw)
