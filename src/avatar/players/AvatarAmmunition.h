#pragma once

#include "combat/shooters/AmmoPool.h"
#include "engine/base/OrderedMap.h"

class BaseCharacterState;

/// The rounds for each of a player's weapons. A slot without any reads as empty.
class AvatarAmmunition
{
public:
    /// Gives each weapon the rounds that it starts with.
    void Initialize(const BaseCharacterState& state);

    /// The rounds in a weapon, and in reserve for it.
    int32_t Magazine(WeaponSlotType slot) const;
    int32_t Reserve(WeaponSlotType slot) const;

    /// Takes a round from a weapon.
    void Shoot(WeaponSlotType slot);

    /// Adds whole magazines to the reserve of a weapon.
    void AddMagazines(int32_t amount, WeaponSlotType slot);

    /// Takes over what the room has counted.
    void Set(const PhotonAmmoPool& pool);

private:
    OrderedMap<WeaponSlotType, AmmoPool> m_Pools;
};
