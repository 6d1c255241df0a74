#pragma once

#include "economy/stats/StatRowsUIItem.h"
#include "web/records/Weapons.h"

/// The statistics of a weapon.
class InventoryWeaponStatsUIItem : public StatRowsUIItem
{
public:
    /// Shows those that matter for its type, and if asked to what the next level makes of them.
    void SetWeapon(const Models::Weapon& weapon, bool showDelta);

    /// Shows those that have changed from the level before to this one.
    void ShowUpgrade(const Models::Weapon& weapon, int32_t level);

    DESCRIBE_AFTER(StatRowsUIItem, InventoryWeaponStatsUIItem)

private:
    void ShowMagazine(std::string_view key, int32_t size, int32_t nextSize, bool showDelta);
};
