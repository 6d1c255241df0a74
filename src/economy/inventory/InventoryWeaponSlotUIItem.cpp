#include "economy/inventory/InventoryWeaponSlotUIItem.h"

#include "core/text/LocalisationManager.h"
#include "economy/details/WeaponInventoryUIViewController.h"
#include "economy/inventory/EquipWeaponUIViewController.h"
#include "economy/inventory/InventoryUIViewController.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "web/cache/GameDataManager.h"

/// Where the loadout has a slot, and what players call it.
struct LoadoutSlot
{
    std::shared_ptr<Models::LoadoutWeapon> Models::Loadout::*Entry;
    std::string_view NameKey;
};

/// In the order of WeaponSlotType.
static constexpr std::array<LoadoutSlot, 3> SLOTS = {{
    {&Models::Loadout::MeleeWeapon, "window.career.loadout_slot_melee"},
    {&Models::Loadout::PrimaryWeapon, "window.career.loadout_slot_primary"},
    {&Models::Loadout::SecondaryWeapon, "window.career.loadout_slot_secondary"},
}};

static std::shared_ptr<Models::LoadoutWeapon>& EntryOf(WeaponSlotType slot)
{
    return (*GameDataManager::Loadout()).*SLOTS.at(static_cast<std::size_t>(slot)).Entry;
}

WeaponSlotType InventoryWeaponSlotUIItem::IsAlreadyEquipped(WeaponSlotType slot, const std::string& weaponId)
{
    for (const auto other :
         {WeaponSlotType::MeleeWeapon, WeaponSlotType::PrimaryWeapon, WeaponSlotType::SecondaryWeapon})
        if (GetWeaponId(other) == weaponId)
            return other;
    return slot;
}

std::string InventoryWeaponSlotUIItem::GetWeaponId(WeaponSlotType slot)
{
    return EntryOf(slot)->Id.value_or("");
}

void InventoryWeaponSlotUIItem::SetWeaponId(WeaponSlotType slot, const std::string& weaponId)
{
    if (const auto owned = GameDataManager::InventoryWeapons.Find(weaponId))
        EntryOf(slot) = owned;
}

void InventoryWeaponSlotUIItem::OnEnable()
{
    InventoryItemUIItem::OnEnable();
    UpdateSlotName();
}

void InventoryWeaponSlotUIItem::SetSlotId(WeaponSlotType slot)
{
    m_SlotId = slot;
    UpdateSlotName();
}

void InventoryWeaponSlotUIItem::UpdateSlotName()
{
    m_SlotName->SetText(LocalisationManager::Get(SLOTS.at(static_cast<std::size_t>(m_SlotId)).NameKey));
}

void InventoryWeaponSlotUIItem::ShowEquipped()
{
    const auto id = GetWeaponId(m_SlotId);
    if (id.empty())
        Clear();
    else if (const auto weapon = GameDataManager::Weapons.Find(id))
        SetWeapon(*weapon);
}

void InventoryWeaponSlotUIItem::ToggleSelector(bool isShown)
{
    m_Selector->SetActive(isShown);
}

void InventoryWeaponSlotUIItem::Equip(WeaponSlotType slot, const std::string& weaponId)
{
    if (const auto from = IsAlreadyEquipped(slot, weaponId); from != slot)
    {
        EntryOf(from) = Models::LoadoutWeapon::None(); // unless this slot has a weapon to give in return
        SetWeaponId(from, GetWeaponId(slot));
    }
    if (GetWeaponId(slot) == weaponId)
        return;
    SetWeaponId(slot, weaponId);
    InventoryUIViewController::Instance()->UpdateLoadout();
}

void InventoryWeaponSlotUIItem::OnSelectSlot()
{
    Equip(m_SlotId, WeaponInventoryUIViewController::Instance()->SelectedWeapon()->Id.value());
    EquipWeaponUIViewController::Instance()->Close();
}

COMPONENT(InventoryWeaponSlotUIItem)
