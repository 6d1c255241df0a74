#include "net/rooms/GameRoomOperations.h"

#include "net/wire/RoomMessage.h"

void GameRoomOperations::Send(const Realtime::EventData& message, bool isReliable)
{
    SendOperation(message.Code, message.Parameters, isReliable);
}

void GameRoomOperations::SendJoinGame()
{
    Send(RoomMessage<&IGameRoom::SendJoinGame>());
}

void GameRoomOperations::SendSetWeaponSlot(WeaponSlotType weaponSlot)
{
    Send(RoomMessage<&IGameRoom::SendSetWeaponSlot>(weaponSlot));
}

void GameRoomOperations::SendHitPlayer(const std::vector<PlayerHitData>& hits)
{
    Send(RoomMessage<&IGameRoom::SendHitPlayer>(hits));
}

void GameRoomOperations::SendPlayerSuicide(PlayerDeathType deathType, int32_t propId)
{
    Send(RoomMessage<&IGameRoom::SendPlayerSuicide>(deathType, propId));
}

void GameRoomOperations::SendPlayerCommand(const PhotonPlayerCommand& command)
{
    Send(RoomMessage<&IGameRoom::SendPlayerCommand>(command));
}

void GameRoomOperations::SendPlayerRespawn()
{
    Send(RoomMessage<&IGameRoom::SendPlayerRespawn>());
}

void GameRoomOperations::SendUpdateCharacterState(const ShortVector3& position, uint8_t horizontalRotation,
                                                  uint8_t verticalRotation, PlayerStates playerState, uint32_t time)
{
    SendUpdateCharacterState(position, horizontalRotation, verticalRotation, playerState, time, false);
}

void GameRoomOperations::SendUpdateCharacterState(const ShortVector3& position, uint8_t horizontalRotation,
                                                  uint8_t verticalRotation, PlayerStates playerState, uint32_t time,
                                                  bool isReliable)
{
    Send(RoomMessage<&IGameRoom::SendUpdateCharacterState>(position, horizontalRotation, verticalRotation, playerState,
                                                           time),
         isReliable);
}

void GameRoomOperations::SendPropEmitted(const glm::vec3& position, int32_t rotation, const std::string& propId)
{
    Send(RoomMessage<&IGameRoom::SendPropEmitted>(position, rotation, propId));
}

void GameRoomOperations::SendPropHits(const std::vector<int32_t>& ids)
{
    Send(RoomMessage<&IGameRoom::SendPropHits>(ids));
}

void GameRoomOperations::SendPropDoorPerformAction(int32_t doorId, DoorAction action)
{
    Send(RoomMessage<&IGameRoom::SendPropDoorPerformAction>(doorId, action));
}

void GameRoomOperations::SendPropTeleporterTeleport(int32_t teleporterId)
{
    Send(RoomMessage<&IGameRoom::SendPropTeleporterTeleport>(teleporterId));
}

void GameRoomOperations::SendPropFuelContainerPerformAction(int32_t fuelContainerId, FuelContainerAction action)
{
    Send(RoomMessage<&IGameRoom::SendPropFuelContainerPerformAction>(fuelContainerId, action));
}

void GameRoomOperations::SendPropDropZoneDepositFuelRod(int32_t dropZoneId)
{
    Send(RoomMessage<&IGameRoom::SendPropDropZoneDepositFuelRod>(dropZoneId));
}

void GameRoomOperations::SendKitEmitted(const glm::vec3& position, const glm::vec3& direction)
{
    Send(RoomMessage<&IGameRoom::SendKitEmitted>(position, direction));
}

void GameRoomOperations::SendKitDeployed(int32_t id, const glm::vec3& position, const glm::vec3& rotation)
{
    Send(RoomMessage<&IGameRoom::SendKitDeployed>(id, position, rotation));
}

void GameRoomOperations::SendKitTriggered(int32_t id)
{
    Send(RoomMessage<&IGameRoom::SendKitTriggered>(id));
}

void GameRoomOperations::SendKitHits(const std::vector<int32_t>& ids)
{
    Send(RoomMessage<&IGameRoom::SendKitHits>(ids));
}

void GameRoomOperations::SendInfectedSpawned(const std::string& infectedType)
{
    Send(RoomMessage<&IGameRoom::SendInfectedSpawned>(infectedType));
}
