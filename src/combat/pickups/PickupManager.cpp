/*
 * Keeps the room's pickups in m_Pickups by id and carries out what the room reports. Emit spawns
 * an object from a pool, gives it its id and value, and registers it. A trigger ends the object
 * but leaves its entry, and only a removal or a full disposal drops that. Fuel rods also raise
 * OnFuelRodMarked, which needs a live object, so unmarking comes before the object is let go.
 */
#include "combat/pickups/PickupManager.h"

#include "avatar/players/LocalAvatar.h"
#include "combat/pickups/Pickup.h"
#include "core/flow/GameManager.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/states/MapConfiguration.h"
#include "core/util/Spatial.h"
#include "ui/events/UIEventManager.h"
#include "web/cache/GameDataManager.h"

void PickupManager::OnPickupsEmitted(const std::vector<PhotonPickup>& pickups)
{
    Log::Info(Format("[PickupManager.OnPickupsEmitted] Registering {0} pickups.", pickups.size()));
    for (const auto& pickup : pickups)
        Emit(pickup);
}

// Does nothing if the player is unknown, the id is unknown, or the object has already gone, so a
// repeated trigger raises no second UI event.
void PickupManager::OnPickupTriggered(uint8_t photonNumber, int32_t id)
{
    const auto avatar = GameManager::GameState()->FindAvatar(photonNumber);
    const auto* const entry = m_Pickups.Find(id);
    if (!avatar || !entry || !entry->Object)
        return;
    const auto pickup = entry->Object.Get();
    // Must come before OnTrigger: that ends the lease, and Unmark skips an entry without an
    // object, so the marker would stay.
    Unmark(*entry);
    pickup->OnTrigger();
    UIEventManager::OnPickupTriggered({avatar, pickup});
}

void PickupManager::OnPickupsRemoved(const std::vector<int32_t>& ids)
{
    for (const int32_t id : ids)
    {
        // An entry whose pickup was triggered earlier has no object left, so Remove does nothing
        // and just the count falls.
        if (const auto* const entry = m_Pickups.Find(id))
            Remove(*entry);
        else
            Log::Error(Format("Pickup id {0} not found while trying to remove it.", id));
        m_Pickups.Erase(id);
    }
}

void PickupManager::DisposePickups()
{
    // The map is emptied before the loop, so a listener that asks for a count meanwhile gets 0.
    for (const auto& [id, entry] : std::exchange(m_Pickups, {}))
        Remove(entry);
}

void PickupManager::ResetMapPickups(const MapConfiguration& map)
{
    for (const auto& pickup : map.Object().GetAllBelow<Pickup>())
        pickup->Object().SetActive(false);
}

// Counts entries, not objects: with three rods of which one has been triggered but not yet
// removed, the answer is 3.
int PickupManager::GetPickupCount(std::string_view pickupId) const
{
    const auto isOfKind = [=](const auto& each) { return each.second.PickupId == pickupId; };
    return static_cast<int>(std::count_if(m_Pickups.begin(), m_Pickups.end(), isOfKind));
}

void PickupManager::UpdateObjectiveMarkers() const
{
    const auto me = GameManager::GameState()->MyAvatar;
    // Without a local avatar the hands count as free, so the rods are marked.
    const bool hasHandsFree = !me || !me->IsCarryingFuelRod();
    for (const auto& [id, entry] : m_Pickups)
        if (entry.PickupId == FUEL_ROD && entry.Object)
            OnFuelRodMarked(&entry.Object->Object(), hasHandsFree);
}

void PickupManager::Emit(const PhotonPickup& emitted)
{
    const glm::vec3 position = emitted.Position;
    const auto record = GameDataManager::Pickups.Find(emitted.PickupId);
    if (!record)
        return Log::Error(Format("Pickup {0} at ({2}, {3}, {4}) is of the unknown kind {1}.", emitted.Id,
                                 emitted.PickupId, position.x, position.y, position.z));
    const auto pickup = ObjectPoolManager::Instance()->Spawn<Pickup>(
        record->Prefab.value_or(""), position, Spatial::NO_ROTATION, GameManager::GameState()->TempGameObjects());
    if (!pickup)
        return;
    // The id has to be set before RegisterPickup, which uses it as the key.
    pickup->Id = emitted.Id;
    pickup->Value = record->Value;
    RegisterPickup(pickup);
    if (pickup->PickupId() == FUEL_ROD)
        UpdateObjectiveMarkers();
}

void PickupManager::RegisterPickup(const Ref<Pickup>& pickup)
{
    // On a duplicate id the newcomer wins: the older object is removed first, then its entry is
    // overwritten.
    if (const auto* const older = m_Pickups.Find(pickup->Id))
    {
        Log::Error(Format("Tried to register a {0} pickup with a duplicated id {1}", pickup->PickupId(), pickup->Id));
        Remove(*older);
    }
    m_Pickups[pickup->Id] = {pickup->PickupId(), pickup};
}

void PickupManager::Remove(const Entry& entry)
{
    Unmark(entry);
    if (entry.Object)
        entry.Object->OnRemoved();
}

void PickupManager::Unmark(const Entry& entry)
{
    if (entry.PickupId == FUEL_ROD && entry.Object)
        OnFuelRodMarked(&entry.Object->Object(), false);
}
