#include "combat/weapons/InfectedAIWeapon.h"

#include "avatar/players/BaseAvatar.h"
#include "engine/scene/ComponentClass.h"
#include "engine/world/Particles.h"

void InfectedAIWeapon::Initialize(Ref<BaseAvatar> avatar)
{
    BaseWeapon::Initialize(avatar);
    m_ParticleEffect = Object().GetBelow<Particles>(Which::All);
    Held().PutInHands(*avatar);
}

void InfectedAIWeapon::Dispose()
{
    BaseWeapon::Dispose();
    Held().TakeBack(Object());
}

void InfectedAIWeapon::Equip()
{
    Held().SetActive(true);
}

void InfectedAIWeapon::Unequip()
{
    Held().SetActive(false);
}

void InfectedAIWeapon::Fire()
{
    m_BaseAvatar->Fire();
    if (m_ParticleEffect)
        m_ParticleEffect->Play();
}

void InfectedAIWeapon::IsShooting(bool shooting)
{
    m_BaseAvatar->IsShooting(shooting);
}

COMPONENT(InfectedAIWeapon)
