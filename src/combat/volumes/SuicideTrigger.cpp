#include "combat/volumes/SuicideTrigger.h"

#include "avatar/motor/CharacterMotor.h"
#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"
#include "net/protocol/StaticPropId.h"

void SuicideTrigger::OnPlayerEnter()
{
    if (!CharacterMotor::Instance()->IsEnabled() || std::exchange(m_IsPlayerDead, true))
        return;
    if (const auto state = GameManager::GameState(); state->IsInGame())
        state->Suicide(m_DeathType, StaticPropId(Object().Position()));
}

COMPONENT(SuicideTrigger)
