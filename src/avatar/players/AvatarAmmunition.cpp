/*
 * Builds one pool of rounds for each weapon a character carries and passes shots, pickups and the
 * room's counts to the pool of the slot concerned. Until Initialize has run there are no pools:
 * counts read as zero and changes are ignored.
 */
#include "avatar/players/AvatarAmmunition.h"

#include "avatar/state/BaseCharacterState.h"
#include "web/cache/GameDataManager.h"

void AvatarAmmunition::Initialize(const BaseCharacterState& state)
{
    using enum WeaponSlotType;
    // Drops the old pools first, or a slot that the new character lacks would keep its rounds.
    m_Pools = {};
    for (const WeaponSlotType slot : {MeleeWeapon, PrimaryWeapon, SecondaryWeapon})
    {
        // The infected get a pool for the primary slot alone.
        if (state.Character->IsInfected() && slot != PrimaryWeapon)
            continue;
        const auto properties = GameDataManager::GetWeaponProperties(*state.GetWeapon(slot));
        if (!properties)
            continue;
        AmmoPool pool(slot, *properties);
        if (slot != MeleeWeapon)
            pool.Reload();
        m_Pools.Insert(slot, pool);
    }
}

int32_t AvatarAmmunition::Magazine(WeaponSlotType slot) const
{
    const auto* pool = m_Pools.Find(slot);
    return pool ? pool->CurrentMagazine() : 0;
}

int32_t AvatarAmmunition::Reserve(WeaponSlotType slot) const
{
    const auto* pool = m_Pools.Find(slot);
    return pool ? pool->Pool() : 0;
}

void AvatarAmmunition::Shoot(WeaponSlotType slot)
{
    if (auto* pool = m_Pools.Find(slot))
        pool->Shoot();
}

void AvatarAmmunition::AddMagazines(int32_t amount, WeaponSlotType slot)
{
    if (auto* pool = m_Pools.Find(slot))
        pool->AddMagazines(amount);
}

void AvatarAmmunition::Set(const PhotonAmmoPool& pool)
{
    // A count for a slot without a pool is dropped; it does not create one.
    if (auto* own = m_Pools.Find(pool.WeaponSlot))
        own->SetPhotonAmmoPool(pool);
}
