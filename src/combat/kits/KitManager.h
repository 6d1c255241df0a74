#pragma once

#include "combat/kits/BaseDeployable.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/SceneObject.h"

class StandardForcefield;

/// Knows the kits that are deployed in a match by their ids in the room, and does to them what the room says.
/// Directions are angles in degrees.
class KitManager
{
public:
    /// Where the local player's kits start from.
    static Ref<SceneObject> EmissionOrigin();

    /// Whether the room has answered for the local player's last kit.
    bool CanCreateLocalDeployable() const { return !m_LocalDeployable; }

    /// Whether the local player has a kit left in this life.
    bool CanEmitKit() const;

    /// Gives the local player all his kits back.
    void ResetEmissions() { m_LocalDeployableEmissions = 0; }

    /// Waits no longer for the room's answer to the local player's last kit, which the room doesn't know then.
    void ResetLocal();

    /// Puts a kit of the local player into the world, and tells the room.
    Ref<BaseDeployable> DeployLocalKit(uint8_t photonNumber, const std::string& kitId, const glm::vec3& position,
                                       const glm::vec3& direction, int32_t id);

    /// The room has given the local player's last kit its id.
    void OnLocalKitEmitted(int32_t id);

    /// Another player has placed or thrown a kit.
    Ref<BaseDeployable> OnRemoteKitEmitted(uint8_t photonNumber, const std::string& kitId, const glm::vec3& origin,
                                           const glm::vec3& direction, int32_t id);

    /// The kit with this id, or none.
    Ref<BaseDeployable> GetDeployable(int32_t id) const;

    /// The force fields that are armed.
    std::vector<Ref<StandardForcefield>> GetActiveForcefields() const;

    /// The room has armed a kit.
    void ActivateKit(int32_t id);

    /// A player has set a kit off.
    void OnKitTriggered(uint8_t photonNumber, int32_t id);

    /// Asks the room to take the local player to his teleporter.
    static void TriggerTeleporter(const BaseDeployable& teleporter);

    /// The room has taken kits away.
    void RemoveDeployables(const std::vector<int32_t>& ids);

    /// Takes all kits with an id away, without any effect.
    void DisposeAllDeployables();

private:
    static Ref<BaseDeployable> CreateDeployable(const std::string& kitId, const glm::vec3& position,
                                                const glm::vec3& direction);
    Ref<BaseDeployable> DeployKit(uint8_t photonNumber, const std::string& kitId, const glm::vec3& position,
                                  const glm::vec3& direction, bool isLocal, int32_t id);
    void AnnounceEmission(const BaseDeployable& deployable, const glm::vec3& direction, int32_t id);
    void Register(const Ref<BaseDeployable>& deployable, int32_t id);

    OrderedMap<int32_t, Lease<BaseDeployable>> m_Deployables;
    Lease<BaseDeployable> m_LocalDeployable; ///< waits for its id
    int32_t m_LocalDeployableEmissions = 0;  ///< in this life
};
