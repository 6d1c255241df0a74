/*
 * Turns a hit into a request to the room for an infected character, provided a game is running and
 * the pause is over.
 */
#include "combat/props/SpawnerProp.h"

#include "core/util/LayerUtil.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "match/flow/MultiplayerGameState.h"
#include "web/records/SharedRules.h"

static constexpr double PAUSE_SECONDS = 1;

void SpawnerProp::OnHit()
{
    const auto match = MultiplayerGameState::Current();
    const double waited = Time::Now - m_LastTriggerTime;
    // The pause must be exceeded: a hit after exactly 1 second is refused, one after 1.2 passes.
    if (!match || !match->IsInGame() || !match->ActiveRoom() || waited <= PAUSE_SECONDS)
        return;
    const auto character = m_IsSuper ? m_CharacterId + "_super" : m_CharacterId;
    Log::Info(Format("Spawning a {0} with weapon {1}. Last triggered {2}s ago.", character,
                     SharedRules::AttackOf(character), static_cast<float>(waited)));
    match->ActiveRoom()->SendInfectedSpawned(character);
    // Set only when a request was sent, so refused hits don't prolong the pause.
    m_LastTriggerTime = Time::Now;
}

void SpawnerProp::OnCreate()
{
    Component::OnCreate();
    Object().Layer = LayerUtil::GetLayer(Layers::Props);
}

COMPONENT(SpawnerProp)
