/*
 * Keeps two maps of props by id: those found in the map's scene and those the room has added. Find
 * and All look through the static ones first. Damage and destruction are passed on to the prop
 * found, and only during a game. Removal treats the two differently: a dynamic prop is recycled
 * and forgotten, a static one is hidden and stays known, so that ResetMapProps can bring it back.
 */
#include "combat/props/PropManager.h"

#include "core/flow/GameManager.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/states/MapConfiguration.h"
#include "core/util/Spatial.h"
#include "match/flow/MultiplayerGameState.h"
#include "ui/events/UIEventManager.h"
#include "web/cache/GameDataManager.h"

void PropManager::ResetMapProps(const MapConfiguration& map)
{
    // Only the first call searches the scene and assigns ids from the props' places; later calls
    // reset the props found then.
    if (!std::exchange(m_KnowsMap, true))
        for (const auto& prop : map.Object().GetAllBelow<PropBase>())
            m_StaticProps[prop->GetStaticId()] = prop;
    for (const auto& [id, prop] : m_StaticProps)
        prop->Reset();
}

std::vector<Ref<PropBase>> PropManager::GetStagedProps() const
{
    auto props = All();
    std::erase_if(props, [](const auto& prop) { return !prop->IsStaged(); });
    return props;
}

std::vector<Ref<PropBase>> PropManager::GetPropsType(std::string_view propId) const
{
    auto props = All();
    std::erase_if(props, [=](const auto& prop) { return prop->PropId() != propId; });
    return props;
}

void PropManager::OnPropEmitted(int32_t id, const std::string& propId, const glm::vec3& origin,
                                const glm::vec3& rotation)
{
    const auto prop = InstantiateProp(GameDataManager::Props.At(propId)->Prefab.value_or(""), origin, rotation);
    if (!prop)
        return;
    // The id must be in place before registering, as it is the key.
    prop->Id = id;
    RegisterDynamicProp(prop);
    // Raised after registering, so that a listener calling GetStagedProps finds the new prop.
    if (prop->IsStaged())
        OnStagedPropsChanged();
}

void PropManager::OnPropDamaged(int32_t id, int32_t damage) const
{
    const auto prop = Find(id);
    if (!prop || !GameManager::GameState()->IsInGame())
        return;
    prop->ReceiveDamage(damage);
    UIEventManager::OnPropDamaged({prop, damage});
}

void PropManager::OnPropDestroyed(int32_t id) const
{
    if (const auto prop = Find(id); prop && GameManager::GameState()->IsInGame())
        prop->BeDestroyed();
}

void PropManager::OnPropsRemoved(const std::vector<int32_t>& ids)
{
    for (const int32_t id : ids)
    {
        // Looked up here rather than through Find, which would prefer a static prop with the same
        // id; the answer also decides whether the prop goes to a pool.
        const bool isDynamic = m_DynamicProps.Contains(id);
        const auto prop = isDynamic ? m_DynamicProps.At(id) : Find(id);
        if (!prop)
        {
            Log::Warning(Format("Prop id {0} not found while trying to remove it.", id));
            continue;
        }
        prop->Deactivate(isDynamic);
        // Erase succeeds for dynamic props alone, so hiding a static staged prop raises nothing.
        // The local reference still serves for IsStaged once the entry is gone.
        if (m_DynamicProps.Erase(id) && prop->IsStaged())
            OnStagedPropsChanged();
    }
}

void PropManager::DisposeDynamicProps()
{
    // The map is emptied first, so the loop runs over a copy that nothing called from Deactivate
    // can change.
    for (const auto& [id, prop] : std::exchange(m_DynamicProps, {}))
        if (prop)
            prop->Deactivate(true);
}

void PropManager::SendPropEmitted(const std::string& propId, const glm::vec3& position, int32_t yaw)
{
    MultiplayerGameState::CurrentRoom()->SendPropEmitted(position, yaw, propId);
}

Ref<PropBase> PropManager::Find(int32_t id) const
{
    for (const auto* props : {&m_StaticProps, &m_DynamicProps})
        if (const auto* prop = props->Find(id))
            return *prop;
    return {};
}

std::vector<Ref<PropBase>> PropManager::All() const
{
    std::vector<Ref<PropBase>> all;
    for (const auto* props : {&m_StaticProps, &m_DynamicProps})
        for (const auto& [id, prop] : *props)
            if (prop)
                all.push_back(prop);
    return all;
}

Ref<PropBase> PropManager::InstantiateProp(std::string_view pool, const glm::vec3& position, const glm::vec3& rotation)
{
    return ObjectPoolManager::Instance()->Spawn<PropBase>(pool, position, Spatial::FromEulerAngles(rotation),
                                                          GameManager::GameState()->TempGameObjects());
}

void PropManager::RegisterDynamicProp(const Ref<PropBase>& prop)
{
    // For a new id the index creates an empty reference, so there is no older prop. If id 7 is
    // taken, the newcomer replaces it at once and the older one is recycled.
    if (const auto older = std::exchange(m_DynamicProps[prop->Id], prop))
    {
        Log::Error(Format("Tried to register a prop with a duplicated id {0}", prop->Id));
        older->Deactivate(true);
    }
}
