#include "combat/effects/Effects.h"

#include "core/flow/GameManager.h"
#include "core/pools/ObjectPoolManager.h"

static Ref<SceneObject> Holder()
{
    const auto state = GameManager::GameState();
    return state ? state->TempGameObjects() : Ref<SceneObject>();
}

Ref<SceneObject> Effects::Show(std::string_view pool, const glm::vec3& position, const glm::quat& rotation)
{
    return pool.empty() ? Ref<SceneObject>() : ObjectPoolManager::Instance()->Spawn(pool, position, rotation, Holder());
}

void Effects::LetGo(SceneObject& effect)
{
    effect.SetParent(Holder(), true);
    effect.SetActive(true);
}

Task Effects::RecycleAfter(Ref<SceneObject> effect, float seconds)
{
    co_await Seconds(seconds);
    if (const auto pools = ObjectPoolManager::Instance())
        pools->Recycle(effect);
}
