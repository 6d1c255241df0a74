#pragma once

#include "combat/shooters/AmmoPool.h"

#include <map>

/// A weapon that a player has in a match: its rounds, and what it can have done by now.
class Arm
{
public:
    /// Loads a weapon, whose properties must outlast it.
    Arm(WeaponSlotType slot, const Models::WeaponProperties& properties);

    /// What the weapon does.
    const Models::WeaponProperties& Properties() const { return m_Properties; }

    /// Whether it strikes, and so needs no rounds.
    bool IsMelee() const { return m_Properties.MagSize == 0; }

    /// Whether one shot can hit several, as a blow does, and a scoped rifle's round, which pierces and glances off.
    bool HitsAllOnItsWay() const { return IsMelee() || m_Properties.HasScope; }

    /// The rounds that are left.
    PhotonAmmoPool Rounds() const { return m_Rounds.GetPhotonAmmoPool(); }

    /// Fires once, if there is a round.
    void Fire();

    /// Begins or ends to fire without a pause.
    void HoldTrigger(bool isHeld);

    /// Begins to change the magazine.
    void Reload();

    /// Whether the new magazine has just come in.
    bool FinishReloading();

    /// Whether a magazine is being changed.
    bool IsReloading() const { return m_ReloadEnd.has_value(); }

    /// Adds to the reserve as far as there is room; false when there was none.
    bool AddMagazines(int count);

    /// Ends whatever the weapon does.
    void PutAway();

    /// Takes the hits that are reported on a player or thing, as many as can have landed by now, and returns them.
    int TakeHits(int32_t victim, int reported);

    /// What one hit does to somebody so far away.
    float DamageAt(float distance) const;

private:
    int CountShots() const;

    const Models::WeaponProperties& m_Properties;
    AmmoPool m_Rounds;
    int m_Shots = 0;                    ///< so far, without those of a trigger that is still held
    std::map<int32_t, int> m_HitsTaken; ///< so far, by victim

    // In seconds on the engine's clock.
    std::optional<double> m_HeldSince;
    std::optional<double> m_ReloadEnd;
    std::map<int32_t, double> m_HitsTakenUntil; // by victim
};
