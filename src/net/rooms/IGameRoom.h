#pragma once

#include "net/protocol/MessageCodes.h"
#include "net/protocol/PlayerModels.h"

#include <vector>

/// What a player tells the room. Each method is a message, which carries its parameters in their order; its code is its
/// place in the list below. The player's side sends the messages, and the room's side acts on them.
class IGameRoom
{
public:
    static constexpr uint8_t FIRST_CODE = 1;

    virtual ~IGameRoom() = default;

    /// The player is ready, since the map is loaded.
    virtual void SendJoinGame() = 0;

    /// The player draws a weapon, hits others, dies by his own doing, uses the weapon, and asks for a new life.
    virtual void SendSetWeaponSlot(WeaponSlotType weaponSlot) = 0;
    virtual void SendHitPlayer(const std::vector<PlayerHitData>& hits) = 0;
    virtual void SendPlayerSuicide(PlayerDeathType deathType, int32_t propId) = 0;
    virtual void SendPlayerCommand(const PhotonPlayerCommand& command) = 0;
    virtual void SendPlayerRespawn() = 0;

    /// Where the player is at a time of the room, in milliseconds; angles are one byte.
    virtual void SendUpdateCharacterState(const ShortVector3& position, uint8_t horizontalRotation,
                                          uint8_t verticalRotation, PlayerStates playerState, uint32_t time) = 0;

    /// What the player does to props; a new one is turned by some degrees about the vertical axis.
    virtual void SendPropEmitted(const glm::vec3& position, int32_t rotation, const std::string& propId) = 0;
    virtual void SendPropHits(const std::vector<int32_t>& ids) = 0;
    virtual void SendPropDoorPerformAction(int32_t doorId, DoorAction action) = 0;
    virtual void SendPropTeleporterTeleport(int32_t teleporterId) = 0;
    virtual void SendPropFuelContainerPerformAction(int32_t fuelContainerId, FuelContainerAction action) = 0;
    virtual void SendPropDropZoneDepositFuelRod(int32_t dropZoneId) = 0;

    /// The player throws a kit, which the room gives an id; it lands, goes off and is hit.
    virtual void SendKitEmitted(const glm::vec3& position, const glm::vec3& direction) = 0;
    virtual void SendKitDeployed(int32_t id, const glm::vec3& position, const glm::vec3& rotation) = 0;
    virtual void SendKitTriggered(int32_t id) = 0;
    virtual void SendKitHits(const std::vector<int32_t>& ids) = 0;

    /// A spawner has let out one of the infected.
    virtual void SendInfectedSpawned(const std::string& infectedType) = 0;

    DESCRIBE(IGameRoom, SendJoinGame, SendSetWeaponSlot, SendHitPlayer, SendPlayerSuicide, SendPlayerCommand,
             SendPlayerRespawn, SendUpdateCharacterState, SendPropEmitted, SendPropHits, SendPropDoorPerformAction,
             SendPropTeleporterTeleport, SendPropFuelContainerPerformAction, SendPropDropZoneDepositFuelRod,
             SendKitEmitted, SendKitDeployed, SendKitTriggered, SendKitHits, SendInfectedSpawned)
};

/// The codes from 1 to 18, each named after its method without the "Send".
enum class IGameRoomOperationsType : uint8_t
{
};

constexpr auto EnumList(IGameRoomOperationsType)
{
    return MessageCodes<IGameRoom>("Send");
}
