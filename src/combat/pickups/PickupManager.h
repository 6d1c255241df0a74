#pragma once

#include "engine/base/Event.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Ref.h"
#include "net/protocol/WorldModels.h"

#include <vector>

class MapConfiguration;
class Pickup;
class SceneObject;

/// Knows the pickups of a match by their ids in the room, does to them what the room says, and marks the fuel rods.
class PickupManager
{
public:
    static constexpr std::string_view FUEL_ROD = "fuel_rod"; ///< a kind of pickup

    /// Raised for each fuel rod when the markers are brought up to date, and when it is gone: with its object, and
    /// whether that is to be marked.
    static inline Event<Ref<SceneObject>, bool> OnFuelRodMarked;

    /// The room has laid pickups out.
    void OnPickupsEmitted(const std::vector<PhotonPickup>& pickups);

    /// A player has picked one up; it counts until the room takes it away.
    void OnPickupTriggered(uint8_t photonNumber, int32_t id);

    /// The room has taken pickups away.
    void OnPickupsRemoved(const std::vector<int32_t>& ids);

    /// Takes all pickups away.
    void DisposePickups();

    /// Hides the pickups that are part of a map's scene.
    static void ResetMapPickups(const MapConfiguration& map);

    /// How many pickups of a kind there are.
    int GetPickupCount(std::string_view pickupId) const;

    /// Marks the fuel rods that lie about, unless the local player carries one.
    void UpdateObjectiveMarkers() const;

private:
    struct Entry
    {
        std::string PickupId;
        Lease<Pickup> Object; ///< ends when it is picked up
    };

    void Emit(const PhotonPickup& pickup);
    void RegisterPickup(const Ref<Pickup>& pickup);
    static void Remove(const Entry& entry);
    static void Unmark(const Entry& entry);

    OrderedMap<int32_t, Entry> m_Pickups;
};
