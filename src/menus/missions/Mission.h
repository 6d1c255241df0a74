#pragma once

#include "web/records/Maps.h"

/// A map that is played alone, and how far the player has come there.
struct Mission
{
    std::shared_ptr<const Models::Map> Map;
    int32_t Stars = 0;
    bool IsUnlocked = false;

    /// All missions in their order. A star in one unlocks the next.
    static std::vector<Mission> Chain();
};
