#pragma once

#include "match/rooms/LifeHooks.h"

/// Answers what the room says of explosions, props, kits and pickups, by handing it to the thing that is meant.
class WorldHooks : public LifeHooks
{
public:
    using LifeHooks::LifeHooks;

private:
    void OnExplosion(const ShortVector3& position, float radius) override;

    void OnPropsEmitted(uint8_t photonNumber, const std::vector<PhotonProp>& props) override;
    void OnPropsRemoved(const std::vector<int32_t>& ids) override;
    void OnPropDamaged(int32_t id, int32_t damage) override;
    void OnPropDestroyed(int32_t id) override;
    void OnPropDoorActionPerformed(int32_t doorId, DoorAction action) override;
    void OnPropTeleporterTeleported(int32_t teleporterId, uint8_t photonNumber) override;
    void OnPropHitTargetActivationChanged(int32_t hitTargetId, bool activation) override;

    void OnKitEmitted(uint8_t photonNumber, int32_t id, const glm::vec3& origin, const glm::vec3& direction,
                      const std::string& kitId) override;
    void OnKitDeployed(int32_t id, const glm::vec3& position, const glm::vec3& rotation) override;
    void OnKitActivated(int32_t id) override;
    void OnKitTriggered(uint8_t photonNumber, int32_t id) override;
    void OnKitRemoved(const std::vector<int32_t>& ids) override;

    void OnPickupsEmitted(const std::vector<PhotonPickup>& pickups) override;
    void OnPickupsRemoved(const std::vector<int32_t>& pickupIds) override;
    void OnPickupTriggered(uint8_t photonNumber, int32_t id) override;
};
