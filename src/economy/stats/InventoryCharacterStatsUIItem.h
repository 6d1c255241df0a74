#pragma once

#include "economy/stats/StatRowsUIItem.h"
#include "web/records/Characters.h"

/// The statistics of a character, which the player sees only when they change.
class InventoryCharacterStatsUIItem : public StatRowsUIItem
{
public:
    /// Shows a character as it is, which takes no bars.
    void SetCharacter(const Models::Character&, bool /*showDelta*/) { Reset(); }

    /// Shows what has changed from the level before to this one.
    void ShowUpgrade(const std::string& characterId, int32_t level);

    DESCRIBE_AFTER(StatRowsUIItem, InventoryCharacterStatsUIItem)
};
