#include "economy/inventory/EquipWeaponUIViewController.h"

#include "economy/details/WeaponInventoryUIViewController.h"
#include "economy/inventory/InventoryWeaponSlotUIItem.h"
#include "engine/scene/ComponentClass.h"

void EquipWeaponUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    for (const auto& slot : {m_PrimaryWeaponSlot, m_SecondaryWeaponSlot})
    {
        slot->ShowEquipped();
        slot->ToggleSelector(true);
    }
}

void EquipWeaponUIViewController::OnClose()
{
    for (const auto& slot : {m_PrimaryWeaponSlot, m_SecondaryWeaponSlot})
        slot->ToggleSelector(false);

    Close([] {
        const auto screen = WeaponInventoryUIViewController::Instance();
        screen->ShowWeapon(*screen->SelectedWeapon());
    });
}

COMPONENT(EquipWeaponUIViewController)
