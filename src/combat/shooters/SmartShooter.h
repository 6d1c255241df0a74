#pragma once

#include "combat/shooters/GunShooter.h"
#include "combat/shooters/SmartLocks.h"

/// A gun that locks on to the enemies that its player looks at. With locks that are ready the trigger fires a volley
/// of homing shots, else a plain one; a simulated gun only knows plain ones.
class SmartShooter : public GunShooter
{
public:
    void Dispose() override;
    void Unequip() override;

    /// The locks that the gun holds.
    const SmartLocks& Locks() const { return m_Locks; }

    DESCRIBE_AFTER(GunShooter, SmartShooter, m_AutoFireOnLocks, m_HideVisuals)

private:
    void OnUpdate() override;
    void Fire() override;
    void PerformReload() override;

    /// Goes on with the volley, by at most one shot.
    void FireLockedTargets();
    void RemoveAllTargets();

    bool m_AutoFireOnLocks = false; ///< a volley waits for the time between two shots, instead of ending there
    bool m_HideVisuals = false;     ///< the HUD doesn't hear how far the locks are

    SmartLocks m_Locks;
    bool m_IsFiring = false; ///< a volley runs
    float m_TimeSinceCycle = 0;
};
