#pragma once

#include "ui/views/BaseUIViewController.h"

class InventoryWeaponSlotUIItem;

/// Asks which slot is to take the weapon that the player has chosen.
class EquipWeaponUIViewController : public BaseUIViewController<EquipWeaponUIViewController>
{
public:
    DESCRIBE_AFTER(BaseUIViewController, EquipWeaponUIViewController, m_PrimaryWeaponSlot, m_SecondaryWeaponSlot,
                   OnClose)

private:
    void OnOpenStart() override;
    void OnClose();

    Ref<InventoryWeaponSlotUIItem> m_PrimaryWeaponSlot;
    Ref<InventoryWeaponSlotUIItem> m_SecondaryWeaponSlot;
};
