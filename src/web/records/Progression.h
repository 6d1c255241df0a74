#pragma once

#include "web/records/Record.h"

namespace Velunor::Api::Models
{
/// A level that players reach by experience.
struct XpLevel
{
    int32_t Id = 0;      ///< the level
    int32_t TotalXp = 0; ///< where the level begins
    int32_t XpToNextLevel = 0;

    DESCRIBE(XpLevel, Id, TotalXp, XpToNextLevel)
};

/// A league, which players enter by medals.
struct League
{
    std::optional<std::string> Id;
    int32_t MinimumMedals = 0;

    DESCRIBE(League, Id, MinimumMedals)
};

/// What the upgrade of an item to a level costs.
struct ItemUpgradeCost
{
    int32_t Id = 0; ///< the level
    int32_t CardCost = 0;
    int32_t ThoriumCost = 0;

    DESCRIBE(ItemUpgradeCost, Id, CardCost, ThoriumCost)
};

/// The experience that a player gains by the upgrade of an item to a level.
struct CardUpgradeXpValue
{
    int32_t Id = 0; ///< the level
    int32_t XpValue = 0;

    DESCRIBE(CardUpgradeXpValue, Id, XpValue)
};
}
