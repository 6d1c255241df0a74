#pragma once

#include "net/protocol/PlayerModels.h"
#include "web/records/Weapons.h"

/// The rounds of one weapon slot: those in the weapon, and those in reserve.
class AmmoPool
{
public:
    /// Begins with an empty magazine and the weapon's first reserve.
    AmmoPool(WeaponSlotType weaponSlot, const Models::WeaponProperties& weaponProperties);

    /// The rounds in the weapon, and those in reserve.
    int32_t CurrentMagazine() const { return m_CurrentMagazine; }
    int32_t Pool() const { return m_Pool; }

    /// Whether the reserve can take no more.
    bool IsAmmoPoolFull() const { return m_Pool >= m_PoolCapacity; }

    /// The rounds as rooms send them, and as a room has counted them.
    PhotonAmmoPool GetPhotonAmmoPool() const { return {m_WeaponSlot, m_CurrentMagazine, m_Pool}; }
    void SetPhotonAmmoPool(const PhotonAmmoPool& pool);

    /// Add to the reserve or take from it, as far as that goes; both give the new reserve.
    int32_t AddAmmo(int32_t ammo);
    int32_t TakeAmmo(int32_t ammo);

    /// Adds whole magazines to the reserve.
    void AddMagazines(int32_t amount) { AddAmmo(amount * m_MagazineSize); }

    /// Fills the magazine from the reserve, and gives what it holds then.
    int32_t Reload();

    /// Uses up a round of the magazine, if there is one.
    void Shoot();

private:
    WeaponSlotType m_WeaponSlot;
    int32_t m_CurrentMagazine = 0;
    int32_t m_MagazineSize;
    int32_t m_Pool;
    int32_t m_PoolCapacity;
};
