#include "core/pools/ObjectPool.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"

ObjectPool::ObjectPool(Asset<Template> prefab, Ref<SceneObject> parking)
    : m_Template(std::move(prefab))
    , m_Parking(parking)
{
}

ObjectPool::ObjectPool(std::string templatePath, Ref<SceneObject> parking)
    : m_TemplatePath(std::move(templatePath))
    , m_Parking(parking)
{
}

std::string ObjectPool::Name() const
{
    return Type() == PoolObjectType::Prefab ? m_Template->Name() : m_TemplatePath.substr(m_TemplatePath.rfind('/') + 1);
}

Ref<SceneObject> ObjectPool::Borrow()
{
    while (!m_Parked.empty())
    {
        const auto [number, instance] = *m_Parked.begin();
        m_Parked.erase(m_Parked.begin());
        if (!instance) // somebody destroyed it
            continue;
        m_Spawned.emplace(instance, number);
        return instance;
    }
    return Make();
}

Ref<SceneObject> ObjectPool::Make()
{
    if (!m_Template)
        m_Template = Resources::Load<Template>(m_TemplatePath);
    if (!m_Template)
    {
        Log::Error(Format("Could not load Resource at path {0}", m_TemplatePath));
        return {};
    }
    const auto instance = m_Template->Instantiate(m_Parking, [](SceneObject& object) { object.SetActive(false); });
    m_Scale = instance->LocalScale;
    m_Spawned.emplace(instance, ++m_LastNumber);
    return instance;
}

void ObjectPool::Return(const Ref<SceneObject>& instance)
{
    if (!ContainsInstance(instance))
        return Log::Warning(Format("Trying to return prefab with InstanceID {0} and Name {1} but it doesn't exist in "
                                   "the spawned objects list.",
                                   instance.Life().Place, instance->Name));
    const auto number = m_Spawned.extract(instance).mapped();

    instance->EndLeases();
    instance->SetActive(false);
    instance->SetParent(m_Parking);
    instance->LocalPosition = {};
    instance->LocalRotation = {1, 0, 0, 0};
    instance->LocalScale = m_Scale;     // a scaled parent has changed it
    m_Parked.emplace(number, instance); // last: what ends with it may borrow a copy
}

void ObjectPool::Dispose()
{
    const auto parked = std::exchange(m_Parked, {});
    const auto spawned = std::exchange(m_Spawned, {});
    for (const auto& [number, instance] : parked)
        if (instance)
            instance->Destroy();
    for (const auto& [instance, number] : spawned)
        if (instance)
            instance->Destroy();
}
