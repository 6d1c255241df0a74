#pragma once

#include "combat/skins/SkinWearer.h"
#include "combat/weapons/BaseWeapon.h"
#include "combat/weapons/HeldModels.h"

/// A weapon in the hands of a figure, which makes the movements. The menus show it without an avatar.
class ThirdPersonWeapon : public BaseWeapon
{
public:
    void Initialize(Ref<BaseAvatar> avatar) override;
    void Dispose() override;
    void Equip() override;
    void Unequip() override;
    void Fire() override;
    void IsShooting(bool shooting) override;
    void Reload() override;

    /// Puts a skin on or takes it off; an empty id is the weapon's own look.
    void SetWeaponSkin(const std::string& skinId, bool isEnabled);

    /// Gives the weapon its own look back.
    void SetDefaultMaterial() { m_Skin.TakeOff(); }

    /// The hands that hold the weapon, and the model for each; either may be missing.
    ::Handedness Handedness() const { return m_Models.Handedness; }
    Ref<SceneObject> WeaponModelRight() const { return m_Models.Right; }
    Ref<SceneObject> WeaponModelLeft() const { return m_Models.Left; }

    DESCRIBE_AFTER(BaseWeapon, ThirdPersonWeapon, m_Models, m_Renderers)

private:
    HeldModels m_Models;
    std::vector<Ref<ModelRenderer>> m_Renderers; ///< those that take the skin
    SkinWearer m_Skin{SkinPaths::THIRD_PERSON_WEAPONS};
};
