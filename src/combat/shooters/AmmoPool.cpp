#include "combat/shooters/AmmoPool.h"

AmmoPool::AmmoPool(WeaponSlotType weaponSlot, const Models::WeaponProperties& weaponProperties)
    : m_WeaponSlot(weaponSlot)
    , m_MagazineSize(weaponProperties.MagSize)
    , m_Pool(weaponProperties.MagSize * weaponProperties.InitialMagCount)
    , m_PoolCapacity(weaponProperties.MagSize * (weaponProperties.MaxMagCount - 1))
{
}

void AmmoPool::SetPhotonAmmoPool(const PhotonAmmoPool& pool)
{
    m_CurrentMagazine = pool.CurrentMagazine;
    m_Pool = pool.AmmoPool;
}

int32_t AmmoPool::AddAmmo(int32_t ammo)
{
    return m_Pool = std::min(m_Pool + ammo, m_PoolCapacity);
}

int32_t AmmoPool::TakeAmmo(int32_t ammo)
{
    return m_Pool = std::max(m_Pool - ammo, 0);
}

int32_t AmmoPool::Reload()
{
    const int32_t rounds = std::min(std::max(m_MagazineSize - m_CurrentMagazine, 0), m_Pool);
    TakeAmmo(rounds);
    return m_CurrentMagazine += rounds;
}

void AmmoPool::Shoot()
{
    if (m_CurrentMagazine > 0)
        --m_CurrentMagazine;
}
