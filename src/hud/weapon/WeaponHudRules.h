#pragma once

#include "engine/base/Ref.h"

class BaseAvatar;

/// When each of the weapons' buttons and warnings is there.
struct WeaponHudRules
{
    static constexpr float LOW_AMMO_LIMIT = 0.5f; ///< of a magazine

    bool ValidateLowAmmoWarning() const;
    bool ValidateNoAmmoWarning() const;
    bool ValidateReloadButton() const;
    bool ValidateWeaponSwitchButton() const;
    bool ValidateMeleeToggle() const;
    bool ValidateKitButton() const;

    /// Whether the kit is at hand after a change of weapon or load.
    bool IsKitAtHand() const;

    /// Whether the player is a survivor with a gun in his hands.
    bool HasGun() const;

    Ref<BaseAvatar> Avatar;     ///< the local one, from its first respawn on
    bool IsCustomizing = false; ///< then all buttons are there
    bool ForceMeleeOn = false;  ///< in the pit of the training ground
};
