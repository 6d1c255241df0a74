#pragma once

#include "core/pools/ObjectPool.h"
#include "core/util/MonoSingleton.h"
#include "engine/base/OrderedMap.h"

/// Hands out objects that a match needs often, from pools that are known by the names of their templates.
class ObjectPoolManager : public MonoSingleton<ObjectPoolManager>
{
public:
    /// Places an object from a pool in the world, below a parent or at the root. With seconds above 0 it goes back by
    /// itself after that time, unless somebody has given it back before. Empty, and an error in the log, when there is
    /// none to be had.
    Ref<SceneObject> Spawn(std::string_view prefabName, const glm::vec3& position = {},
                           const glm::quat& rotation = {1, 0, 0, 0}, Ref<SceneObject> parent = {}, float seconds = 0);

    /// The same, and gives a component of the object; one that lacks it goes back at once.
    template <class T>
    Ref<T> Spawn(std::string_view prefabName, const glm::vec3& position = {}, const glm::quat& rotation = {1, 0, 0, 0},
                 Ref<SceneObject> parent = {}, float seconds = 0)
    {
        const auto instance = Spawn(prefabName, position, rotation, parent, seconds);
        const auto component = instance ? instance->Get<T>() : Ref<T>();
        if (!component)
            ReportMissing(TypeName<T>(), prefabName, instance);
        return component;
    }

    /// Gives an object back to its pool; one that no pool has handed out is left alone.
    void Recycle(const Ref<SceneObject>& instance);

    /// Destroys all objects of all pools.
    void Dispose();

    /// The pool with this name, or null.
    ObjectPool* Find(std::string_view name);

    DESCRIBE_AFTER(MonoSingleton, ObjectPoolManager, m_Prefabs, m_Templates, m_Folders)

private:
    void OnCreate() override;

    Task DelayedRecycle(Lease<SceneObject> instance, float seconds);

    /// Tells that a spawn gave no component, and takes back an object that lacks it.
    void ReportMissing(std::string_view component, std::string_view prefabName, const Ref<SceneObject>& instance);

    std::vector<Asset<Template>> m_Prefabs; ///< the templates that have a pool
    std::vector<std::string> m_Templates;   ///< the paths of further ones, which are read when they are needed
    std::vector<std::string> m_Folders;     ///< all templates in these have a pool, too
    OrderedMap<std::string, ObjectPool> m_Pools;
};
