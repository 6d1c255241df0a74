#pragma once

#include "engine/base/Enumeration.h"

/// What a flat speck in the world looks like.
enum class SpriteShape
{
    Halo,  ///< a bright middle with a wide, faint rim
    Puff,  ///< a soft disc
    Shard, ///< a sharp diamond
    Ring,
    Star, ///< a glint with four rays
    Hole, ///< what a bullet leaves
    Band  ///< a piece of a ribbon, soft at both sides
};
ENUMERATION(SpriteShape, Halo, Puff, Shard, Ring, Star, Hole, Band)
