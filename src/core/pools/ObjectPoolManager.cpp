#include "core/pools/ObjectPoolManager.h"

#include "engine/scene/ComponentClass.h"

void ObjectPoolManager::OnCreate()
{
    MonoSingleton::OnCreate();
    const auto add = [this](ObjectPool pool) {
        const auto name = pool.Name();
        if (m_Pools.Contains(name))
            Log::Error("There are two object pools called " + name, this);
        else
            m_Pools.Insert(name, std::move(pool));
    };
    for (const auto& prefab : m_Prefabs)
        add({prefab, &Object()});
    for (const auto& path : m_Templates)
        add({path, &Object()});
}

ObjectPool* ObjectPoolManager::Find(std::string_view name)
{
    using Kind = AssetKind<Template>;

    if (auto* pool = m_Pools.Find(name))
        return pool;
    for (const auto& folder : m_Folders)
        if (auto path = folder + "/" + std::string(name); !Resources::Find(Kind::FOLDER, path, Kind::ENDINGS).empty())
            return &m_Pools.Insert(std::string(name), {std::move(path), &Object()});
    return nullptr;
}

Ref<SceneObject> ObjectPoolManager::Spawn(std::string_view prefabName, const glm::vec3& position,
                                          const glm::quat& rotation, Ref<SceneObject> parent, float seconds)
{
    auto* pool = Find(prefabName);
    if (!pool)
    {
        Log::Error(Format("Can't find prefab {0} in the ObjectPool", prefabName));
        return {};
    }
    const auto instance = pool->Borrow();
    if (!instance)
    {
        Log::Error(Format("Failed to spawn gameobject for prefab {0}.", prefabName));
        return {};
    }

    instance->SetPosition(position);
    instance->SetRotation(rotation);
    instance->SetParent(parent, true);
    instance->SetActive(true);
    if (seconds > 0)
        StartTask(DelayedRecycle(instance, seconds));
    return instance;
}

Task ObjectPoolManager::DelayedRecycle(Lease<SceneObject> instance, float seconds)
{
    co_await Seconds(seconds);
    if (instance)
        Recycle(instance.Get());
}

void ObjectPoolManager::Recycle(const Ref<SceneObject>& instance)
{
    for (auto& [name, pool] : m_Pools)
        if (pool.ContainsInstance(instance))
            return pool.Return(instance);
}

void ObjectPoolManager::ReportMissing(std::string_view component, std::string_view prefabName,
                                      const Ref<SceneObject>& instance)
{
    if (!instance)
        return Log::Error(Format("Failed to spawn object for prefab {0}.", prefabName));
    Recycle(instance);
    Log::Error(Format("Failed to get component {0} for prefab {1}.", component, prefabName));
}

void ObjectPoolManager::Dispose()
{
    for (auto& [name, pool] : m_Pools)
        pool.Dispose();
}

COMPONENT(ObjectPoolManager)
