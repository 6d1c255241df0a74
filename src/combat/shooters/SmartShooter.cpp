#include "combat/shooters/SmartShooter.h"

#include "avatar/players/BaseAvatar.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "ui/events/UIEventManager.h"

static constexpr float SMARTSHOOTER_UPDATE_INTERVAL = 0.05f; ///< in seconds

void SmartShooter::Dispose()
{
    GunShooter::Dispose();
    RemoveAllTargets();
}

void SmartShooter::Unequip()
{
    GunShooter::Unequip();
    RemoveAllTargets();
}

void SmartShooter::PerformReload()
{
    GunShooter::PerformReload();
    RemoveAllTargets();
}

void SmartShooter::OnUpdate()
{
    GunShooter::OnUpdate();
    if (!m_IsEquipped || m_IsSimulated || IsReloading())
        return;
    m_TimeSinceCycle += Time::Delta;
    if (m_TimeSinceCycle < SMARTSHOOTER_UPDATE_INTERVAL)
        return;
    const float seconds = std::exchange(m_TimeSinceCycle, 0);

    const SmartScanner scanner{*m_BaseAvatar, m_Properties};
    const bool isBlind = m_Properties.HasScope && !Scoping();
    m_Locks.RemoveInvalidTargets(scanner, isBlind);
    if (isBlind)
    {
        m_IsFiring = false;
        return;
    }
    m_Locks.AcquireTarget(scanner);
    m_Locks.AcquireLocks(scanner);
    m_Locks.UpdateLocks(scanner, seconds, !m_HideVisuals);
    FireLockedTargets();
}

void SmartShooter::Fire()
{
    if (!m_IsSimulated && m_IsFiring && !m_FiringBurst)
        return;
    if (!m_IsSimulated && m_Locks.FirstReady())
    {
        m_IsFiring = true;
        return;
    }
    GunShooter::Fire();
    Discharge(GetNextMuzzle());
}

void SmartShooter::FireLockedTargets()
{
    if (!m_IsFiring)
        return;
    if (m_Locks.All().empty())
        UIEventManager::OnWeaponReticle({ReticleChange::None});
    else if (m_BaseAvatar->GetCurrentMagazine() < 1)
        return RemoveAllTargets();

    const auto ready = m_Locks.FirstReady();
    const bool mustWait = IsCoolingDown() && !m_FiringBurst;
    if (ready && !mustWait)
    {
        const auto lock = m_Locks.All()[*ready];
        m_Locks.RemoveLock(*ready);
        GunShooter::Fire();
        Discharge(0, lock.Avatar, lock.Limb);
    }
    m_IsFiring = m_Locks.FirstReady() && (!mustWait || m_AutoFireOnLocks);
}

void SmartShooter::RemoveAllTargets()
{
    m_IsFiring = false;
    if (!m_IsSimulated)
        m_Locks.RemoveAllTargets();
}

COMPONENT(SmartShooter)
