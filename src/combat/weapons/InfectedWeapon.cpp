#include "combat/weapons/InfectedWeapon.h"

#include "avatar/players/BaseAvatar.h"
#include "combat/animation/MeleeAnimBehaviour.h"
#include "combat/effects/RecycableTrail.h"
#include "combat/shooters/BaseShooter.h"
#include "engine/scene/ComponentClass.h"

void InfectedWeapon::Initialize(Ref<BaseAvatar> avatar)
{
    BaseWeapon::Initialize(avatar);
    m_Models.PutInHands(*avatar);
    MeleeAnimBehaviour::SetHitSpeedOf(avatar->Object(), avatar->WeaponShooter->FireInterval());
}

void InfectedWeapon::Dispose()
{
    BaseWeapon::Dispose();
    ClearTrails();
    m_Models.TakeBack(Object());
}

void InfectedWeapon::Equip()
{
    m_Models.SetActive(true);
    ClearTrails();
}

void InfectedWeapon::Unequip()
{
    ClearTrails();
    m_Models.SetActive(false);
}

void InfectedWeapon::Fire()
{
    m_BaseAvatar->Fire();
    StopAllTasks(); // the end of the last attack mustn't cut this one's trails
    StartTask(ShowAttackEffects());
}

void InfectedWeapon::IsShooting(bool)
{
    throw NotSupported("Claws have no trigger to hold");
}

void InfectedWeapon::ClearTrails()
{
    for (const auto& trail : std::exchange(m_Trails, {}))
        if (trail)
            trail->FreeTrail();
}

Task InfectedWeapon::ShowAttackEffects()
{
    ClearTrails();
    for (const auto& claws : m_Models.Present())
        m_Trails.emplace_back(RecycableTrail::Follow(m_TrailEffect, claws));
    co_await Seconds(m_ShowEffectsTime);
    ClearTrails();
}

COMPONENT(InfectedWeapon)
