#pragma once

#include "engine/realtime/RealtimeClient.h"
#include "net/rooms/GameRoomEvents.h"
#include "net/rooms/GameRoomOperations.h"

class Services;

#include <thread>

/// A second player, without a game of his own: a new guest who enters a room and goes where he is told to. He
/// takes part in every frame.
class Companion : public GameRoomOperations, public Referable
{
public:
    /// Sets out for the room with this name.
    Companion(Services& services, std::string roomName);

    uint8_t Number = 0; ///< in the match, once he is in it
    bool IsAlive = false;
    int Deaths = 0;
    glm::vec3 Position{0};
    float Yaw = 0;

    /// What he has heard of the others: how they moved, and what they did with their weapons.
    std::vector<PhotonCharacterState> Movements;
    std::vector<PlayerCommandType> Commands;

    /// Fires a shot that hits a player.
    void Shoot(uint8_t victim, BodyPart bodyPart);

private:
    void OnFrame();
    void OnEvent(const Realtime::EventData& event);

    Realtime::RealtimeClient m_Client;
    std::string m_RoomName; ///< until he has asked for it
    uint32_t m_NextMovement = 0;
    std::jthread m_KeepAlive; ///< for when a frame takes seconds
};
