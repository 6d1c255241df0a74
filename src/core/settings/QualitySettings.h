#pragma once

#include "engine/base/Describe.h"

#include <cstdint>
#include <vector>

/// What the choice of a quality level sets. The player can still change each of them.
struct QualityPreset
{
    int32_t VSync = 0;
    int32_t AntiAliasing = 0;

    DESCRIBE(QualityPreset, VSync, AntiAliasing)
};

/// The quality levels, from the fastest to the finest.
struct QualitySettings
{
    std::vector<QualityPreset> Levels;

    DESCRIBE(QualitySettings, Levels)
};
