#include "combat/volumes/EnvironmentTrigger.h"

#include "avatar/motor/CharacterMotor.h"
#include "core/settings/Settings.h"
#include "engine/scene/ComponentClass.h"

void EnvironmentTrigger::OnPlayerEnter()
{
    CharacterMotor::Instance()->SetEnvironment(m_EnvironmentSettings);
}

void EnvironmentTrigger::OnPlayerExit()
{
    CharacterMotor::Instance()->SetEnvironment(Settings::Map()->DefaultEnvironmentSettings);
}

COMPONENT(EnvironmentTrigger)
