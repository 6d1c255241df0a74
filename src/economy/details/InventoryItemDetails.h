#pragma once

#include "economy/details/InventoryBasicInfoUIItem.h"

class InventoryWeaponStatsUIItem;
class ProgressUIItem;

/// The head of a character's or weapon's screen, which also tells what the next level takes and offers it.
class InventoryItemDetails : public InventoryBasicInfoUIItem
{
public:
    using InventoryBasicInfoUIItem::SetInfo;
    void SetInfo(const CatalogueItem& item) override;

    DESCRIBE_AFTER(InventoryBasicInfoUIItem, InventoryItemDetails, m_Progress, m_UpgradeButton,
                   m_UpgradeThoriumCostLabel, m_XPRewardLabel, m_StatProfile)

private:
    Ref<ProgressUIItem> m_Progress;
    Ref<SceneObject> m_UpgradeButton;
    Ref<Label> m_UpgradeThoriumCostLabel;
    Ref<Label> m_XPRewardLabel;                    ///< may be missing
    Ref<InventoryWeaponStatsUIItem> m_StatProfile; ///< only for weapons
};
