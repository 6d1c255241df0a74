#include "hud/weapon/WeaponHudRules.h"

#include "avatar/players/BaseAvatar.h"
#include "combat/kits/BaseDeployable.h"
#include "combat/kits/KitManager.h"
#include "combat/shooters/BaseShooter.h"
#include "core/flow/GameManager.h"

static int32_t MagazineSize(const BaseAvatar& avatar)
{
    return avatar.WeaponShooter ? avatar.WeaponShooter->Properties().MagSize : 0;
}

static bool IsInFirstPerson(const Ref<BaseAvatar>& avatar)
{
    return avatar && avatar->Mode != AvatarMode::ThirdPerson;
}

static bool IsRanged(const BaseAvatar& avatar)
{
    return avatar.ActiveWeaponSlot() != WeaponSlotType::MeleeWeapon;
}

static bool HasKitLeft()
{
    return GameManager::GameState()->KitManager().CanEmitKit();
}

bool WeaponHudRules::HasGun() const
{
    return Avatar && IsRanged(*Avatar) && Avatar->Team() != TeamID::Infected;
}

bool WeaponHudRules::ValidateLowAmmoWarning() const
{
    const auto rounds = IsInFirstPerson(Avatar) ? static_cast<float>(Avatar->GetCurrentMagazine()) : 0;
    return rounds > 0 && rounds <= static_cast<float>(MagazineSize(*Avatar)) * LOW_AMMO_LIMIT;
}

bool WeaponHudRules::ValidateNoAmmoWarning() const
{
    return HasGun() && MagazineSize(*Avatar) > 0 && Avatar->GetCurrentMagazine() + Avatar->GetCurrentAmmoPool() == 0;
}

// An empty magazine is changed without being asked.
bool WeaponHudRules::ValidateReloadButton() const
{
    return IsCustomizing || (IsInFirstPerson(Avatar) && !Avatar->ActiveTeleporter && IsRanged(*Avatar) &&
                             Avatar->GetCurrentMagazine() > 0 && Avatar->GetCurrentMagazine() < MagazineSize(*Avatar));
}

bool WeaponHudRules::ValidateWeaponSwitchButton() const
{
    return IsCustomizing || (HasGun() && IsInFirstPerson(Avatar));
}

bool WeaponHudRules::ValidateMeleeToggle() const
{
    return IsCustomizing || ForceMeleeOn ||
           (Avatar && !Avatar->IsCarryingFuelRod() && Avatar->Team() != TeamID::Infected && !GameManager::IsTraining());
}

bool WeaponHudRules::ValidateKitButton() const
{
    return IsCustomizing ||
           (IsInFirstPerson(Avatar) && !Avatar->ActiveTeleporter && Avatar->Team() != TeamID::Infected && HasKitLeft());
}

bool WeaponHudRules::IsKitAtHand() const
{
    return IsInFirstPerson(Avatar) && Avatar->Kit() && !Models::IsEmpty(Avatar->Kit()->Id) &&
           !Avatar->IsCarryingFuelRod() && !Avatar->IsDead && IsRanged(*Avatar) && HasKitLeft();
}
