#include "economy/inventory/InventoryUIViewController.h"

#include "core/flow/GameManager.h"
#include "economy/inventory/InventoryCategoryUIItem.h"
#include "economy/inventory/InventoryWeaponSlotUIItem.h"
#include "economy/inventory/SavedLoadout.h"
#include "economy/items/CatalogueItem.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Rect.h"
#include "engine/ui/ScrollView.h"
#include "menus/common/RoomEntry.h"
#include "menus/preview/PlayerAvatarViewController.h"
#include "net/client/GameServerManager.h"
#include "web/cache/GameDataManager.h"

static constexpr float AUTO_SCROLL_TIME = 0.25f; ///< in seconds

void InventoryUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    if (!m_BackupLoadout)
        LoadoutSnapshot();

    if (!std::exchange(m_Populated, true))
    {
        PopulateLoadout();
        StartTask(PopulateLists());
    }
    UpdateInventory();
}

void InventoryUIViewController::OnOpenFinish()
{
    BaseUIViewController::OnOpenFinish();
    MountLoadout();
}

Ref<InventoryCategoryUIItem> InventoryUIViewController::AddCategory(std::string titleKey) const
{
    return InventoryCategoryUIItem::Make(*m_CategoryPrefab, &m_InventoryContainer->Content()->Object(),
                                         std::move(titleKey));
}

void InventoryUIViewController::PopulateLoadout()
{
    const auto row = AddCategory("mainmenu.market.equipped");
    m_CharacterLoadout = row->NextTile(*m_ItemPrefab).Get<InventoryItemUIItem>();
    m_PrimaryWeaponSlot = row->NextTile(*m_WeaponLoadoutItemPrefab).Get<InventoryWeaponSlotUIItem>();
    m_SecondaryWeaponSlot = row->NextTile(*m_WeaponLoadoutItemPrefab).Get<InventoryWeaponSlotUIItem>();
    m_KitLoadout = row->NextTile(*m_KitItemPrefab).Get<InventoryItemUIItem>();
    m_PrimaryWeaponSlot->SetSlotId(WeaponSlotType::PrimaryWeapon);
    m_SecondaryWeaponSlot->SetSlotId(WeaponSlotType::SecondaryWeapon);
}

Task InventoryUIViewController::PopulateLists()
{
    m_CharacterCategory = AddCategory("mainmenu.market.characters");
    UpdateItems(m_CharacterCategory, ItemKind::Character);
    co_await NextFrame();

    m_WeaponCategory = AddCategory("mainmenu.market.weapons");
    UpdateItems(m_WeaponCategory, ItemKind::Weapon);
    co_await NextFrame();

    m_KitCategory = AddCategory("mainmenu.market.kits");
    UpdateKits();
}

void InventoryUIViewController::UpdateInventory()
{
    UpdateItems(m_CharacterCategory, ItemKind::Character);
    UpdateItems(m_WeaponCategory, ItemKind::Weapon);
    UpdateKits();
    MountLoadout();
}

static bool IsInLoadout(const CatalogueItem& item)
{
    const auto& loadout = *GameDataManager::Loadout();
    if (item.Kind == ItemKind::Character)
        return loadout.Character->Id == item.Id;
    return loadout.MeleeWeapon->Id == item.Id || loadout.PrimaryWeapon->Id == item.Id ||
           loadout.SecondaryWeapon->Id == item.Id;
}

void InventoryUIViewController::UpdateItems(const Ref<InventoryCategoryUIItem>& category, ItemKind kind) const
{
    if (!category)
        return;

    auto items = CatalogueItem::Listed(kind);
    std::erase_if(items, [](const auto& item) { return item.IsOwned() && IsInLoadout(item); });
    std::ranges::stable_partition(items, &CatalogueItem::IsOwned);

    category->HideTiles();
    for (const auto& item : items)
        category->NextTile(*m_ItemPrefab).Get<InventoryItemUIItem>()->SetItem(item);
}

void InventoryUIViewController::UpdateKits() const
{
    if (!m_KitCategory)
        return;

    m_KitCategory->HideTiles();
    for (const bool isOwned : {true, false})
        for (const auto& [id, kit] : GameDataManager::Kits)
            if (kit->AppearsInInventory && GameDataManager::Loadout()->Kit->Id != id &&
                GameDataManager::InventoryKits.Contains(id) == isOwned)
                m_KitCategory->NextTile(*m_KitItemPrefab).Get<InventoryItemUIItem>()->SetKit(*kit);
}

void InventoryUIViewController::MountLoadout() const
{
    if (!m_Populated)
        return;

    const auto& loadout = *GameDataManager::Loadout();
    const auto character = CatalogueItem::Find(ItemKind::Character, loadout.Character->Id);
    if (character && character->IsOwned() && !character->IsLocked())
        m_CharacterLoadout->SetItem(*character);
    if (const auto kit = GameDataManager::Kits.Find(loadout.Kit->Id))
        m_KitLoadout->SetKit(*kit);
    m_PrimaryWeaponSlot->ShowEquipped();
    m_SecondaryWeaponSlot->ShowEquipped();
}

void InventoryUIViewController::LoadoutSnapshot()
{
    m_BackupLoadout = std::make_shared<SavedLoadout>();
}

void InventoryUIViewController::RevertLoadout()
{
    if (m_BackupLoadout)
        m_BackupLoadout->Restore();
}

void InventoryUIViewController::UpdateLoadout()
{
    ToggleWeaponLoadouts(false);
    ScrollToTop();
    UpdateInventory();

    const auto& loadout = *GameDataManager::Loadout();
    for (const auto& weapon : {loadout.PrimaryWeapon, loadout.SecondaryWeapon})
        weapon->Id = weapon->Id.value_or("");

    GameServerManager::Instance()->Disconnect(); // the rooms learn of a player's loadout when he connects
    PlayerAvatarViewController::Instance()->UpdatePlayerAvatar();
    if (!m_BackupLoadout)
        LoadoutSnapshot();
    m_BackupLoadout->Save();
}

void InventoryUIViewController::ToggleWeaponLoadouts(bool isShown)
{
    if (!m_Populated)
        return;

    m_PrimaryWeaponSlot->ToggleSelector(isShown);
    m_SecondaryWeaponSlot->ToggleSelector(isShown);
}

void InventoryUIViewController::ScrollToTop()
{
    StartTask(m_Scroll.To(m_InventoryContainer, AutoScroll::TOP, AUTO_SCROLL_TIME));
}

void InventoryUIViewController::OnTrainingPressed()
{
    if (GameManager::IsMenu() && !RoomEntry::RefuseInParty("mainmenu.inventory.training_ground_is_off_limits"))
        GameManager::Instance()->LoadTrainingGround(nullptr, SpawnPointType::TrainingShootingRange);
}

COMPONENT(InventoryUIViewController)
