#include "combat/melee/InfectedAIShooter.h"

#include "avatar/players/BaseAvatar.h"
#include "combat/animation/MeleeAnimBehaviour.h"
#include "engine/scene/ComponentClass.h"

void InfectedAIShooter::Equip()
{
    BaseShooter::Equip();
    if (m_IsEquipped)
        MeleeAnimBehaviour::SetHitSpeedOf(m_BaseAvatar->Object(), FireInterval());
}

COMPONENT(InfectedAIShooter)
