#include "economy/stats/InventoryCharacterStatsUIItem.h"

#include "economy/stats/StatUIItem.h"
#include "engine/scene/ComponentClass.h"
#include "web/cache/GameDataManager.h"

void InventoryCharacterStatsUIItem::ShowUpgrade(const std::string& characterId, int32_t level)
{
    Reset();
    const auto before = GameDataManager::GetCharacterProperties({characterId, "", level - 1});
    const auto after = GameDataManager::GetCharacterProperties({characterId, "", level});
    if (!before || !after)
        return;

    const auto show = [&](auto setter) {
        auto& bar = NextBar();
        (bar.*setter)(*before, *after);
        bar.DisplayDelta(true);
    };
    if (before->MaxHealth != after->MaxHealth)
        show(&StatUIItem::SetHealth);
    if (before->Mobility != after->Mobility)
        show(&StatUIItem::SetSpeedBoost);
}

COMPONENT(InventoryCharacterStatsUIItem)
