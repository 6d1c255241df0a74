#pragma once

#include "economy/common/AutoScroll.h"
#include "economy/items/ItemKind.h"
#include "engine/scene/Template.h"
#include "ui/views/BaseUIViewController.h"

class InventoryCategoryUIItem;
class InventoryItemUIItem;
class InventoryWeaponSlotUIItem;
class SavedLoadout;

/// The page of the player's loadout, and of all characters, weapons and kits that he could take instead. Every change
/// of the loadout reaches the service through it.
class InventoryUIViewController : public BaseUIViewController<InventoryUIViewController>
{
public:
    /// Shows what has changed in the player's items.
    void UpdateInventory();

    /// Shows the loadout as it was changed, and saves it. One that the service refuses is undone.
    void UpdateLoadout();

    /// Takes the present loadout for the one that the service has.
    void LoadoutSnapshot();

    /// Goes back to the loadout that the service has.
    void RevertLoadout();

    /// Shows or hides the marks on the two slots for weapons.
    void ToggleWeaponLoadouts(bool isShown);

    /// Lets the list glide up to the loadout.
    void ScrollToTop();

    UIGroup Group() const override { return UIGroup::MainMenuItem; }
    std::set<UITag> Tags() const override { return {UITag::Inventory, UITag::Characters, UITag::Weapons, UITag::Kits}; }

    DESCRIBE_AFTER(BaseUIViewController, InventoryUIViewController, m_InventoryContainer, m_CategoryPrefab,
                   m_ItemPrefab, m_KitItemPrefab, m_WeaponLoadoutItemPrefab, OnTrainingPressed)

private:
    void OnOpenStart() override;
    void OnOpenFinish() override;

    Ref<InventoryCategoryUIItem> AddCategory(std::string titleKey) const;
    void PopulateLoadout();

    /// Makes the three lists, one in each frame.
    Task PopulateLists();

    /// Fill a list with what isn't in the loadout, the player's own first; nothing happens before it is made.
    void UpdateItems(const Ref<InventoryCategoryUIItem>& category, ItemKind kind) const;
    void UpdateKits() const;

    void MountLoadout() const;
    void OnTrainingPressed();

    Ref<ScrollView> m_InventoryContainer;
    Asset<Template> m_CategoryPrefab;
    Asset<Template> m_ItemPrefab; ///< the tile of a character or weapon
    Asset<Template> m_KitItemPrefab;
    Asset<Template> m_WeaponLoadoutItemPrefab;

    bool m_Populated = false;
    Ref<InventoryItemUIItem> m_CharacterLoadout;
    Ref<InventoryWeaponSlotUIItem> m_PrimaryWeaponSlot;
    Ref<InventoryWeaponSlotUIItem> m_SecondaryWeaponSlot;
    Ref<InventoryItemUIItem> m_KitLoadout;
    Ref<InventoryCategoryUIItem> m_CharacterCategory;
    Ref<InventoryCategoryUIItem> m_WeaponCategory;
    Ref<InventoryCategoryUIItem> m_KitCategory;
    std::shared_ptr<SavedLoadout> m_BackupLoadout; ///< null until the page first opens
    AutoScroll m_Scroll;
};
