#pragma once

#include "economy/inventory/InventoryItemUIItem.h"
#include "net/protocol/RoomEnumerations.h"

/// The tile of a place for a weapon in the loadout.
class InventoryWeaponSlotUIItem : public InventoryItemUIItem
{
public:
    /// Lets it stand for a slot, and shows the name of that.
    void SetSlotId(WeaponSlotType slot);

    /// Shows the weapon in its slot, or that there is none. One that the game doesn't know changes nothing.
    void ShowEquipped();

    /// Shows or hides the mark that it may be chosen.
    void ToggleSelector(bool isShown);

    /// The slot that holds a weapon; the given one when none does.
    static WeaponSlotType IsAlreadyEquipped(WeaponSlotType slot, const std::string& weaponId);

    /// The weapon in a slot; empty when there is none.
    static std::string GetWeaponId(WeaponSlotType slot);

    /// Puts a weapon into a slot, if the player owns it.
    static void SetWeaponId(WeaponSlotType slot, const std::string& weaponId);

    /// Lets the player carry a weapon in a slot, and saves that; two weapons of his may change places.
    static void Equip(WeaponSlotType slot, const std::string& weaponId);

    DESCRIBE_AFTER(InventoryItemUIItem, InventoryWeaponSlotUIItem, m_Selector, m_SlotName, m_SlotId, OnSelectSlot)

private:
    void OnEnable() override;
    void UpdateSlotName();

    /// Puts the weapon of the weapons' screen into its slot.
    void OnSelectSlot();

    Ref<SceneObject> m_Selector;
    Ref<Label> m_SlotName;
    WeaponSlotType m_SlotId = WeaponSlotType::PrimaryWeapon;
};
