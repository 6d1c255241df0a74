#include "combat/shooters/SpreadShooter.h"

#include "avatar/body/CharacterLimb.h"
#include "avatar/players/BaseAvatar.h"
#include "combat/bullets/Targets.h"
#include "combat/weapons/BaseWeapon.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "ui/events/UIEventManager.h"

static constexpr float RETICLECAST_FREQUENCY = 0.05f; ///< seconds between two probes

void SpreadShooter::OnUpdate()
{
    GunShooter::OnUpdate();
    if (m_IsSimulated || !m_IsEquipped || IsReloading() || !m_BaseWeapon->Muzzle())
        return;
    m_TimeSinceLastCast += Time::Delta;
    if (m_TimeSinceLastCast <= RETICLECAST_FREQUENCY)
        return;
    m_TimeSinceLastCast = 0;
    UIEventManager::OnWeaponReticle({Probe()});
}

void SpreadShooter::Fire()
{
    GunShooter::Fire();
    Discharge(GetNextMuzzle());
}

ReticleChange SpreadShooter::Probe() const
{
    const auto origin = m_BaseWeapon->Muzzle()->Position();
    const auto forward = m_BaseAvatar->Head->Forward(); // as the bullets go; the weapon is held a little askew
    const auto wall = Physics::Raycast(origin, forward, m_Properties.Range, Targets::COVER);
    const auto hits = Physics::CapsuleCastAll(origin, origin + forward, m_Properties.Spread * m_SpreadFOVRatio, forward,
                                              wall ? wall->Distance : m_Properties.Range, Targets::PLAYERS);
    auto change = ReticleChange::None;
    for (const auto& hit : hits)
    {
        const auto limb = hit.Struck->Object().Get<CharacterLimb>();
        if (!limb || !limb->Avatar || !Targets::IsEnemy(*m_BaseAvatar, *limb->Avatar))
            continue;
        if (Targets::Distance(*m_BaseAvatar, *limb->Avatar) <= m_Properties.Range)
            return ReticleChange::OnSight;
        change = ReticleChange::OutOfRange;
    }
    return change;
}

COMPONENT(SpreadShooter)
