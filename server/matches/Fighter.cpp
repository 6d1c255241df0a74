#include "server/matches/Fighter.h"

#include "server/web/WebState.h"

/// What an item has at a level, or null.
template <class Upgrade> static auto FindProperties(const Models::ListOf<Upgrade>& upgrades, const auto& item)
{
    const auto upgrade = FindById(upgrades, item->Id.value_or("") + "_level_" + std::to_string(item->Level));
    return upgrade ? upgrade->Properties.get() : nullptr;
}

void Fighter::Restore(const GameCatalogue& catalogue)
{
    if (const auto* character = FindProperties(catalogue.CharacterUpgrades, Loadout->Character))
        MaxHealth = character->MaxHealth;
    Health = MaxHealth;

    Arms.clear();
    using enum WeaponSlotType;
    for (const auto slot : {MeleeWeapon, PrimaryWeapon, SecondaryWeapon})
        if (const auto* weapon = FindProperties(catalogue.WeaponUpgrades, Loadout->GetWeapon(slot)))
            Arms.emplace(slot, Arm(slot, *weapon));
    if (Slot == MeleeWeapon) // which nobody has in hand when he comes to life
        Slot = PrimaryWeapon;
}

Arm* Fighter::CurrentArm()
{
    const auto found = Arms.find(Slot);
    return found == Arms.end() ? nullptr : &found->second;
}
