#pragma once

#include "combat/props/PropBase.h"
#include "engine/base/Event.h"
#include "engine/base/OrderedMap.h"

class MapConfiguration;

/// Knows the props of a match by their ids, those of the map and those that the room adds, and does to them what the
/// room says. Rotations are angles in degrees.
class PropManager
{
public:
    /// Raised when the room has added or taken away a prop whose stages the HUD shows.
    static inline Event<> OnStagedPropsChanged;

    /// Makes the map's props as good as new; the first call finds them.
    void ResetMapProps(const MapConfiguration& map);

    /// The prop with this id if it is of a kind, else none.
    template <class T = PropBase> Ref<T> TryGetProp(int32_t id) const { return Find(id).template As<T>(); }

    /// All props of a kind, such as the drop zones or the fuel containers; those of the map come first.
    template <class T> std::vector<Ref<T>> GetProps() const
    {
        std::vector<Ref<T>> all;
        for (const auto& prop : All())
            if (const auto found = prop.template As<T>())
                all.push_back(found);
        return all;
    }

    /// Likewise those whose stages the HUD shows, and those of a kind in the catalogue.
    std::vector<Ref<PropBase>> GetStagedProps() const;
    std::vector<Ref<PropBase>> GetPropsType(std::string_view propId) const;

    /// The room has added a prop.
    void OnPropEmitted(int32_t id, const std::string& propId, const glm::vec3& origin, const glm::vec3& rotation);

    /// The room has counted damage to a prop, declared one destroyed, or taken some away.
    void OnPropDamaged(int32_t id, int32_t damage) const;
    void OnPropDestroyed(int32_t id) const;
    void OnPropsRemoved(const std::vector<int32_t>& ids);

    /// Gives the props that the room has added back to their pools.
    void DisposeDynamicProps();

    /// Asks the room to add a prop.
    static void SendPropEmitted(const std::string& propId, const glm::vec3& position, int32_t yaw);

private:
    using Props = OrderedMap<int32_t, Ref<PropBase>>;

    Ref<PropBase> Find(int32_t id) const;
    std::vector<Ref<PropBase>> All() const;
    static Ref<PropBase> InstantiateProp(std::string_view pool, const glm::vec3& position, const glm::vec3& rotation);
    void RegisterDynamicProp(const Ref<PropBase>& prop);

    Props m_StaticProps;
    Props m_DynamicProps;
    bool m_KnowsMap = false;
};
