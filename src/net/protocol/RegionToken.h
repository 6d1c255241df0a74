#pragma once

#include "engine/base/Enumeration.h"

/// The regions of the room service; Auto stands for the nearest one.
enum class RegionToken
{
    Auto,
    Asia,
    Au,
    Cae,
    Eu,
    In,
    Jp,
    Sa,
    Kr,
    Us,
    Usw
};
ENUMERATION(RegionToken, Auto, Asia, Au, Cae, Eu, In, Jp, Sa, Kr, Us, Usw)
