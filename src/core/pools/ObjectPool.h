#pragma once

#include "engine/scene/Template.h"

#include <map>

/// Whether a pool was given its template, or reads it when the first copy is needed.
enum class PoolObjectType
{
    Prefab,
    Resource
};

/// Keeps the copies of a template that nobody needs now, and hands them out again.
class ObjectPool
{
public:
    /// Parks its copies below an object.
    ObjectPool(Asset<Template> prefab, Ref<SceneObject> parking);
    ObjectPool(std::string templatePath, Ref<SceneObject> parking);

    PoolObjectType Type() const { return m_TemplatePath.empty() ? PoolObjectType::Prefab : PoolObjectType::Resource; }

    /// The name of the template that it was given, or the end of the path.
    std::string Name() const;

    /// Hands out the oldest parked copy, or a new one; it still lies in its place and isn't active. Empty when there is
    /// no such template.
    Ref<SceneObject> Borrow();

    /// Parks a copy, which ends all leases of it; one that the pool hasn't handed out costs a warning.
    void Return(const Ref<SceneObject>& instance);

    /// Whether the copy is among those that are handed out.
    bool ContainsInstance(const Ref<SceneObject>& instance) const { return instance && m_Spawned.contains(instance); }

    /// Destroys all copies; the pool makes new ones when they are needed.
    void Dispose();

    std::size_t PooledObjectCount() const { return m_Parked.size(); }
    std::size_t SpawnedObjectCount() const { return m_Spawned.size(); }
    std::size_t TotalObjectCount() const { return m_Parked.size() + m_Spawned.size(); }

private:
    Ref<SceneObject> Make();

    std::string m_TemplatePath;
    Asset<Template> m_Template;
    Ref<SceneObject> m_Parking;
    glm::vec3 m_Scale{1}; // of the template
    uint32_t m_LastNumber = 0;
    std::map<uint32_t, Ref<SceneObject>> m_Parked; // by number, which is their age
    std::unordered_map<Ref<SceneObject>, uint32_t> m_Spawned;
};
