#pragma once

#include "economy/details/ItemInventoryUIViewController.h"

/// The screen of a weapon, on which the player also gets it, tries it and chooses its slot.
class WeaponInventoryUIViewController : public ItemInventoryUIViewController
{
public:
    WeaponInventoryUIViewController();

    /// The screen, or an empty reference while its scene isn't there.
    static Ref<WeaponInventoryUIViewController> Instance();

    /// Opens with a weapon.
    void ShowWeapon(const Models::Weapon& weapon) { Show(CatalogueItem(weapon)); }

    /// The weapon that was shown last, or null.
    std::shared_ptr<Models::Weapon> SelectedWeapon() const;

    /// Whether the player has that.
    bool IsWeaponOwned() const { return m_Item && m_Item->IsOwned(); }

    DESCRIBE_AFTER(ItemInventoryUIViewController, WeaponInventoryUIViewController, m_WeaponCategoryLabel, m_SwapButton,
                   OnWeaponBuyPress, TryWeapon, OnSelectWeapon, OnSwapWeapons)

private:
    void OnOpenStart() override;
    bool IsEquipped() const override;
    void ShowParticulars() override;

    void OnWeaponBuyPress();
    void TryWeapon();
    void OnSelectWeapon();
    void OnSwapWeapons();

    Ref<Label> m_WeaponCategoryLabel;
    Ref<SceneObject> m_SwapButton;
    bool m_LoadingShootingRange = false;
};
