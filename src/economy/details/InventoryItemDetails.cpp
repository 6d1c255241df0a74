#include "economy/details/InventoryItemDetails.h"

#include "core/text/LocalisationManager.h"
#include "economy/common/Prices.h"
#include "economy/items/CatalogueItem.h"
#include "economy/stats/InventoryWeaponStatsUIItem.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "ui/widgets/ProgressUIItem.h"
#include "web/cache/GameDataManager.h"

void InventoryItemDetails::SetInfo(const CatalogueItem& item)
{
    InventoryBasicInfoUIItem::SetInfo(item);
    const auto cost = item.UpgradeCost();
    m_Progress->SetProgress(std::max(item.Cards(), 0), item.CardsNeeded());
    Prices::ShowThorium(*m_UpgradeThoriumCostLabel, cost.ThoriumCost, Prices::BLACK);
    m_UpgradeButton->SetActive(item.CanUpgrade());

    const auto reward = GameDataManager::CardUpgradeXpValues.Find(cost.Id);
    if (item.CanUpgrade() && reward && m_XPRewardLabel)
        m_XPRewardLabel->SetText(LocalisationManager::Get("mainmenu.inventory.earns_x_xp", reward->XpValue));

    if (item.Kind != ItemKind::Weapon)
        return;
    m_StatProfile->SetWeapon(*GameDataManager::Weapons.At(item.Id), item.CanUpgrade());
    SetTryButton(item.IsOwned());
}

COMPONENT(InventoryItemDetails)
