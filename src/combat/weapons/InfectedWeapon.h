#pragma once

#include "combat/weapons/BaseWeapon.h"
#include "combat/weapons/HeldModels.h"

class RecycableTrail;

/// The claws of a player who is infected, which draw trails for a moment at each attack.
class InfectedWeapon : public BaseWeapon
{
public:
    void Initialize(Ref<BaseAvatar> avatar) override;
    void Dispose() override;
    void Equip() override;
    void Unequip() override;
    void Fire() override;
    void IsShooting(bool shooting) override;
    void Reload() override { ReloadAvatar(); }

    /// Lets the trails fade where they are.
    void ClearTrails();

    /// The claws of each hand; either may be missing.
    Ref<SceneObject> WeaponModelRight() const { return m_Models.Right; }
    Ref<SceneObject> WeaponModelLeft() const { return m_Models.Left; }

    DESCRIBE_AFTER(BaseWeapon, InfectedWeapon, m_Models, m_ShowEffectsTime, m_TrailEffect)

private:
    Task ShowAttackEffects();

    HeldModels m_Models{Handedness::Both};
    float m_ShowEffectsTime = 1; ///< seconds for which the claws draw trails
    std::string m_TrailEffect;   ///< their pool
    std::vector<Lease<RecycableTrail>> m_Trails;
};
