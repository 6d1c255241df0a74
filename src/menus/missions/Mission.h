#pragma once

#include "web/records/Maps.h"

/// A map that is played alone, and how far the player has come there.
struct Mission
{
    static constexpr int STAR_XP = 1000; ///< that a star brings when it is first earned

    std::shared_ptr<const Models::Map> Map;
    int32_t Stars = 0;
    bool IsUnlocked = false;

    /// All missions in their order. A star in one unlocks the next.
    static std::vector<Mission> Chain();
};
