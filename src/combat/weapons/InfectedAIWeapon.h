#pragma once

#include "combat/weapons/BaseWeapon.h"
#include "combat/weapons/HeldModels.h"

class Particles;

/// What one of the infected that the room runs strikes with; each attack may throw out particles.
class InfectedAIWeapon : public BaseWeapon
{
public:
    void Initialize(Ref<BaseAvatar> avatar) override;
    void Dispose() override;
    void Equip() override;
    void Unequip() override;
    void Fire() override;
    void IsShooting(bool shooting) override;
    void Reload() override {}

    DESCRIBE_AFTER(BaseWeapon, InfectedAIWeapon, m_WeaponModel)

private:
    HeldModels Held() const { return {Handedness::Right, m_WeaponModel}; }

    Ref<SceneObject> m_WeaponModel;
    Ref<Particles> m_ParticleEffect;
};
