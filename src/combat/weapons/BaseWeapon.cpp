#include "combat/weapons/BaseWeapon.h"

#include "avatar/players/BaseAvatar.h"
#include "combat/shooters/BaseShooter.h"
#include "combat/weapons/MuzzlePart.h"

void BaseWeapon::OnCreate()
{
    for (const auto& muzzle : Object().GetAllBelow<MuzzlePart>(Which::All))
        m_Muzzles.emplace_back(&muzzle->Object());
    m_Shooter = Object().Get<BaseShooter>();
}

bool BaseWeapon::IsEquipped() const
{
    return m_Shooter && m_Shooter->IsEquipped();
}

bool BaseWeapon::IsReloading() const
{
    return m_Shooter && m_Shooter->IsReloading();
}

void BaseWeapon::ReloadDone()
{
    m_Shooter->ReloadDone();
}

void BaseWeapon::ReloadAvatar()
{
    if (!m_BaseAvatar)
        return Log::Error("Trying to reload weapon when BaseAvatar is null", this);
    m_BaseAvatar->Reload();
}
