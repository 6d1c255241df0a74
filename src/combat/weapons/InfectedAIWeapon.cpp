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
    m_IsEquipped = true;
}

void InfectedAIWeapon::Unequip()
{
    Held().SetActive(false);
    m_IsEquipped = false;
}

void InfectedAIWeapon::Fire()
{
    if (!m_IsEquipped)
        return;
    m_BaseAvatar->Fire();
    if (m_ParticleEffect)
        m_ParticleEffect->Play();
}

void InfectedAIWeapon::IsShooting(bool shooting)
{
    if (m_IsEquipped)
        m_BaseAvatar->IsShooting(shooting);
}

COMPONENT(InfectedAIWeapon)
