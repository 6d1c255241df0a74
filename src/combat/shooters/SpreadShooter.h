#pragma once

#include "combat/shooters/GunShooter.h"

enum class ReticleChange;

/// A gun whose muzzles fire in turn, and whose reticle tells when an enemy is within its spread.
class SpreadShooter : public GunShooter
{
public:
    DESCRIBE_AFTER(GunShooter, SpreadShooter, m_SpreadFOVRatio)

private:
    void OnUpdate() override;
    void Fire() override;

    /// Looks for enemies where the bullets would go.
    ReticleChange Probe() const;

    float m_SpreadFOVRatio = 0.12f; ///< the radius of the probe for each degree of spread, in metres
    float m_TimeSinceLastCast = 0;
};
