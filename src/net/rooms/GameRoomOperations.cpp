/*
 * Turns each call on the player's side into a room message and raises it through SendOperation. A
 * method names its IGameRoom counterpart as a template argument, which ties the message to that
 * entry of the interface, and hands over the values to carry. Send then splits the message into
 * code, parameters and reliability for the listeners. Messages are reliable by default; only the
 * character state lets its caller choose.
 */
#include "net/rooms/GameRoomOperations.h"

#include "net/wire/RoomMessage.h"

void GameRoomOperations::Send(const Realtime::EventData& message, bool isReliable)
{
    SendOperation(message.Code, message.Parameters, isReliable);
}

void GameRoomOperations::SendUpdateCharacterState(const ShortVector3& position, uint8_t horizontalRotation,
                                                  uint8_t verticalRotation, PlayerStates playerState, uint32_t time)
{
    // A state sent through the interface's form may be lost; a caller that needs it to arrive
    // passes true to the other overload.
    SendUpdateCharacterState(position, horizontalRotation, verticalRotation, playerState, time, false);
}

void GameRoomOperations::SendUpdateCharacterState(const ShortVector3& position, uint8_t horizontalRotation,
                                                  uint8_t verticalRotation, PlayerStates playerState, uint32_t time,
                                                  bool isReliable)
{
    // The reliability flag stays out of the message, which carries just the five parameters of the
    // interface's method. Naming IGameRoom here also avoids ambiguity, since this class has two
    // overloads of that name.
    Send(RoomMessage<&IGameRoom::SendUpdateCharacterState>(position, horizontalRotation, verticalRotation, playerState,
                                                           time),
         isReliable);
}

// All others do the same: they send the message that they are named after, with their parameters.
#define OPERATION(Method, Parameters, ...)                                                                             \
    void GameRoomOperations::Method Parameters                                                                         \
    {                                                                                                                  \
        Send(RoomMessage<&IGameRoom::Method>(__VA_ARGS__));                                                            \
    }

// The parameter list stands in parentheses so that its commas stay within one macro argument. The
// names after it are the values sent, so their order matters: SendPlayerSuicide carries deathType
// first, then propId.
OPERATION(SendJoinGame, ())
OPERATION(SendSetWeaponSlot, (WeaponSlotType weaponSlot), weaponSlot)
OPERATION(SendHitPlayer, (const std::vector<PlayerHitData>& hits), hits)
OPERATION(SendPlayerSuicide, (PlayerDeathType deathType, int32_t propId), deathType, propId)
OPERATION(SendPlayerCommand, (const PhotonPlayerCommand& command), command)
OPERATION(SendPlayerRespawn, ())
OPERATION(SendPropEmitted, (const glm::vec3& position, int32_t rotation, const std::string& propId), position, rotation,
          propId)
OPERATION(SendPropHits, (const std::vector<int32_t>& ids), ids)
OPERATION(SendPropDoorPerformAction, (int32_t doorId, DoorAction action), doorId, action)
OPERATION(SendPropTeleporterTeleport, (int32_t teleporterId), teleporterId)
OPERATION(SendPropFuelContainerPerformAction, (int32_t containerId, FuelContainerAction action), containerId, action)
OPERATION(SendPropDropZoneDepositFuelRod, (int32_t dropZoneId), dropZoneId)
OPERATION(SendKitEmitted, (const glm::vec3& position, const glm::vec3& direction), position, direction)
OPERATION(SendKitDeployed, (int32_t id, const glm::vec3& position, const glm::vec3& rotation), id, position, rotation)
OPERATION(SendKitTriggered, (int32_t id), id)
OPERATION(SendKitHits, (const std::vector<int32_t>& ids), ids)
OPERATION(SendInfectedSpawned, (const std::string& infectedType), infectedType)
