#include "combat/shooters/FirearmShooter.h"

#include "engine/scene/ComponentClass.h"

void FirearmShooter::Fire()
{
    GunShooter::Fire();
    for (std::size_t muzzle = 1; muzzle < MuzzleCount(); ++muzzle)
        ShowMuzzleFlash(muzzle);
    Discharge(0);
}

COMPONENT(FirearmShooter)
