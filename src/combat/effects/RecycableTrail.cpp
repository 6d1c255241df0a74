#include "combat/effects/RecycableTrail.h"

#include "combat/effects/Effects.h"
#include "core/pools/ObjectPoolManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/world/TrailRenderer.h"

Ref<RecycableTrail> RecycableTrail::Follow(std::string_view pool, const Ref<SceneObject>& carrier)
{
    if (pool.empty() || !carrier)
        return {};
    return ObjectPoolManager::Instance()->Spawn<RecycableTrail>(pool, carrier->Position(), carrier->Rotation(),
                                                                carrier);
}

void RecycableTrail::FreeTrail()
{
    Effects::LetGo(Object());
    float fadeTime = 0;
    for (const auto& trail : Object().GetAllBelow<TrailRenderer>(Which::All))
        fadeTime = std::max(fadeTime, trail->Lifetime);
    StartTask(Effects::RecycleAfter(&Object(), fadeTime));
}

COMPONENT(RecycableTrail)
