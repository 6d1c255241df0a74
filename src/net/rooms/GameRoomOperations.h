#pragma once

#include "engine/base/Event.h"
#include "engine/realtime/Message.h"
#include "net/rooms/IGameRoom.h"

/// The player's side of a room: sends what the player does. Without a listener, that is lost.
class GameRoomOperations : public IGameRoom
{
public:
    /// Raised for each message: its code, its content and whether it must arrive.
    Event<uint8_t, const Realtime::Parameters&, bool> SendOperation;

    // What IGameRoom says.

    void SendJoinGame() override;
    void SendSetWeaponSlot(WeaponSlotType weaponSlot) override;
    void SendHitPlayer(const std::vector<PlayerHitData>& hits) override;
    void SendPlayerSuicide(PlayerDeathType deathType, int32_t propId) override;
    void SendPlayerCommand(const PhotonPlayerCommand& command) override;
    void SendPlayerRespawn() override;
    void SendUpdateCharacterState(const ShortVector3& position, uint8_t horizontalRotation, uint8_t verticalRotation,
                                  PlayerStates playerState, uint32_t time) override;

    /// The same, and whether it must arrive.
    void SendUpdateCharacterState(const ShortVector3& position, uint8_t horizontalRotation, uint8_t verticalRotation,
                                  PlayerStates playerState, uint32_t time, bool isReliable);

    void SendPropEmitted(const glm::vec3& position, int32_t rotation, const std::string& propId) override;
    void SendPropHits(const std::vector<int32_t>& ids) override;
    void SendPropDoorPerformAction(int32_t doorId, DoorAction action) override;
    void SendPropTeleporterTeleport(int32_t teleporterId) override;
    void SendPropFuelContainerPerformAction(int32_t fuelContainerId, FuelContainerAction action) override;
    void SendPropDropZoneDepositFuelRod(int32_t dropZoneId) override;
    void SendKitEmitted(const glm::vec3& position, const glm::vec3& direction) override;
    void SendKitDeployed(int32_t id, const glm::vec3& position, const glm::vec3& rotation) override;
    void SendKitTriggered(int32_t id) override;
    void SendKitHits(const std::vector<int32_t>& ids) override;
    void SendInfectedSpawned(const std::string& infectedType) override;

private:
    void Send(const Realtime::EventData& message, bool isReliable = true);
};
