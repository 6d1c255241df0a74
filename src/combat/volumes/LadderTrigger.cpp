#include "combat/volumes/LadderTrigger.h"

#include "avatar/motor/CharacterMotor.h"
#include "engine/scene/ComponentClass.h"

void LadderTrigger::OnPlayerEnter()
{
    CharacterMotor::Instance()->SetClimbingMode(true);
}

void LadderTrigger::OnPlayerExit()
{
    CharacterMotor::Instance()->SetClimbingMode(false);
}

COMPONENT(LadderTrigger)
