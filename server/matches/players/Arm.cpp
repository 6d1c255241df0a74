#include "server/matches/players/Arm.h"

#include "engine/base/Clock.h"
#include "web/records/SharedRules.h"

#include <cmath>

static constexpr double LATENESS = 0.5; // seconds that one report can take longer than another, if it is lost once

Arm::Arm(WeaponSlotType slot, const Models::WeaponProperties& properties)
    : m_Properties(properties)
    , m_Rounds(slot, properties)
{
    m_Rounds.Reload();
}

void Arm::Fire()
{
    // His own game may have changed the magazine a moment ago.
    const bool isReloaded = m_ReloadEnd && Clock::Seconds() >= *m_ReloadEnd - LATENESS;
    m_Shots += IsMelee() || isReloaded || m_Rounds.CurrentMagazine() > 0;
    m_Rounds.Shoot();
}

/// How often it can have fired by now.
int Arm::CountShots() const
{
    if (!m_HeldSince)
        return m_Shots;
    const double held = Clock::Seconds() - *m_HeldSince + LATENESS;
    return m_Shots +
           std::min(m_Rounds.CurrentMagazine(), 1 + static_cast<int>(held * m_Properties.RoundsPerMinute / 60));
}

void Arm::HoldTrigger(bool isHeld)
{
    const double now = Clock::Seconds();
    if (m_HeldSince)
        for (int fired = 0; fired <= (now - *m_HeldSince) * m_Properties.RoundsPerMinute / 60; ++fired)
            Fire();
    m_HeldSince = isHeld ? std::optional(now) : std::nullopt;
}

void Arm::PutAway()
{
    HoldTrigger(false);
    m_ReloadEnd.reset();
}

void Arm::Reload()
{
    HoldTrigger(false);
    m_ReloadEnd = Clock::Seconds() + m_Properties.ReloadTimeSecs;
}

bool Arm::FinishReloading()
{
    if (!m_ReloadEnd || Clock::Seconds() < *m_ReloadEnd)
        return false;
    m_ReloadEnd.reset();
    m_Rounds.Reload();
    return true;
}

bool Arm::AddMagazines(int count)
{
    const bool hasRoom = !m_Rounds.IsAmmoPoolFull();
    m_Rounds.AddMagazines(count);
    return hasRoom;
}

int Arm::TakeHits(int32_t victim, int reported)
{
    const int hitsPerShot =
        m_Properties.ProjectilesPerShot * (m_Properties.Burstmode ? SharedRules::SHOTS_PER_BURST : 1);
    const double shotTime = 60.0 / m_Properties.RoundsPerMinute;
    const double hitTime = shotTime / hitsPerShot;
    const int32_t account = HitsAllOnItsWay() ? victim : 0;

    const double now = Clock::Seconds();
    double& taken = m_HitsTakenUntil.try_emplace(account, -INFINITY).first->second;
    taken = std::max(taken, now - shotTime - LATENESS);
    int& total = m_HitsTaken[account];
    const int most = std::min(static_cast<int>((now - taken) / hitTime), CountShots() * hitsPerShot - total);
    const int hits = std::clamp(reported, 0, std::max(most, 0));
    taken += hits * hitTime;
    total += hits;
    return hits;
}

float Arm::DamageAt(float distance) const
{
    const float partOfRange = std::min(distance / m_Properties.Range, 1.0f);
    return static_cast<float>(m_Properties.DamagePerProjectile) * (1 - partOfRange * m_Properties.DamageFalloff);
}
