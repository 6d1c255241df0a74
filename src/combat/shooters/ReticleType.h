#pragma once

#include "engine/base/Enumeration.h"

/// The reticles that weapons have.
enum class ReticleType
{
    NoReticle,
    SmartReticle,
    ScoopReticle,
    SpreadReticle,
    FocusReticle
};
ENUMERATION(ReticleType, NoReticle, SmartReticle, ScoopReticle, SpreadReticle, FocusReticle)
