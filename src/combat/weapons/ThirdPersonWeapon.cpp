#include "combat/weapons/ThirdPersonWeapon.h"

#include "avatar/players/BaseAvatar.h"
#include "combat/animation/ThirdPersonReloadAnimBehaviour.h"
#include "combat/shooters/BaseShooter.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "engine/world/ModelRenderer.h"

void ThirdPersonWeapon::Initialize(Ref<BaseAvatar> avatar)
{
    BaseWeapon::Initialize(avatar);
    m_Models.PutInHands(*avatar);
    SetWeaponSkin(avatar->Weapon()->SkinId.value_or(""), true);
    if (const auto animator = avatar->Object().GetBelow<Animator>(Which::All))
        for (const auto& behaviour : animator->Behaviours<ThirdPersonReloadAnimBehaviour>())
            behaviour->SetReloadSpeed(avatar, avatar->WeaponShooter->Properties().ReloadTimeSecs);
}

void ThirdPersonWeapon::Dispose()
{
    SetDefaultMaterial();
    BaseWeapon::Dispose();
    m_Models.TakeBack(Object());
    m_Models.SetActive(true); // the menus show it without equipping it
}

void ThirdPersonWeapon::Equip()
{
    m_Models.SetActive(true);
}

void ThirdPersonWeapon::Unequip()
{
    m_Models.SetActive(false);
}

void ThirdPersonWeapon::Fire()
{
    m_BaseAvatar->Fire();
}

void ThirdPersonWeapon::IsShooting(bool shooting)
{
    m_BaseAvatar->IsShooting(shooting);
}

void ThirdPersonWeapon::Reload()
{
    ReloadAvatar();
}

void ThirdPersonWeapon::SetWeaponSkin(const std::string& skinId, bool isEnabled)
{
    m_Skin.Wear(isEnabled ? skinId : "", m_Renderers);
}

COMPONENT(ThirdPersonWeapon)
