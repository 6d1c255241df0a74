#pragma once

#include "combat/shooters/GunShooter.h"

/// A gun whose bullets all leave its first muzzle.
class FirearmShooter : public GunShooter
{
public:
    DESCRIBE_AFTER(GunShooter, FirearmShooter)

private:
    void Fire() override;
};
