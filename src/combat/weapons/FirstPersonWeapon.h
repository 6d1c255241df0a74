#pragma once

#include "combat/skins/SkinWearer.h"
#include "combat/weapons/BaseWeapon.h"
#include "combat/weapons/ViewModel.h"

class WorldText;

/// The weapon that the local player sees in his own hands; it sways as he turns and steps aside.
class FirstPersonWeapon : public BaseWeapon
{
public:
    void Initialize(Ref<BaseAvatar> avatar) override;
    void Dispose() override;
    void SetVisible(bool isVisible) override;
    void Equip() override;
    void Unequip() override;
    void Fire() override;
    void IsShooting(bool shooting) override;
    void Reload() override;

    /// Shows the rounds in the magazine on the weapon.
    void SetAmmoCounter(int32_t rounds);

    DESCRIBE_AFTER(BaseWeapon, FirstPersonWeapon, m_View, m_VisibleWeaponRoot, m_AmmoCounters, m_Renderers)

private:
    void OnUpdate() override;

    /// Makes the animators take as long for reloading and for a blow as the weapon does.
    void SetAnimationSpeeds() const;

    /// Where the player looks, in degrees.
    float Yaw() const;

    ViewModel m_View;
    Ref<SceneObject> m_VisibleWeaponRoot; ///< what is hidden while the animator runs on
    std::vector<Ref<WorldText>> m_AmmoCounters;
    std::vector<Ref<ModelRenderer>> m_Renderers; ///< those that take the skin

    SkinWearer m_Skin{SkinPaths::FIRST_PERSON_WEAPONS};
    bool m_FireLeftRight = false;
    float m_StrafeVelocity = 0;  ///< from -1 to 1
    float m_AngularVelocity = 0; ///< in degrees a frame
    float m_LastRotation = 0;
};
