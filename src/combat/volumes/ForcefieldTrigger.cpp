#include "combat/volumes/ForcefieldTrigger.h"

#include "avatar/motor/CharacterMotor.h"
#include "engine/scene/ComponentClass.h"

static constexpr float FORCE = 50;

void ForcefieldTrigger::OnPlayerStay()
{
    CharacterMotor::Instance()->ApplyForce(Object().DirectionToWorld(m_Direction), FORCE);
}

COMPONENT(ForcefieldTrigger)
