#pragma once

#include "engine/realtime/RealtimeClient.h"
#include "net/rooms/GameRoomEvents.h"
#include "net/rooms/GameRoomOperations.h"

class RoomService;
class Services;
class WebServer;

#include <thread>

/// A second player, without a game of his own: a new guest who enters a room and goes where he is told to. He
/// takes part in every frame.
class Companion : public GameRoomOperations, public Referable
{
public:
    /// Sets out for the room with this name. Given its options, he makes it in the lobby unless it is there.
    Companion(Services& services, std::string roomName, std::optional<Realtime::RoomOptions> options = {});

    /// The same in a room service of the test's own.
    Companion(const WebServer& web, const RoomService& rooms, std::string roomName,
              std::optional<Realtime::RoomOptions> options);

    /// His link to the room service.
    Realtime::RealtimeClient& Client() { return m_Client; }

    uint8_t Number = 0; ///< in the match, once he is in it
    bool IsAlive = false;
    bool CarriesRod = false;
    int Deaths = 0;
    glm::vec3 Position{0};
    float Yaw = 0;

    /// What he has heard of the others: how they moved, and what they did with their weapons.
    std::vector<PhotonCharacterState> Movements;
    std::vector<PlayerCommandType> Commands;

    /// Fires a shot that hits a player.
    void Shoot(uint8_t victim, BodyPart bodyPart);

    /// Leaves the room.
    void Leave();

    /// Goes to a place at once.
    void JumpTo(const glm::vec3& place);

private:
    void OnFrame();
    void OnEvent(const Realtime::EventData& event);
    uint32_t RoomTime() const;
    void TellPlace();

    Realtime::RealtimeClient m_Client;
    std::string m_RoomName; ///< until he has asked for it
    std::optional<Realtime::RoomOptions> m_RoomOptions;
    uint32_t m_NextMovement = 0;
    std::jthread m_KeepAlive; ///< for when a frame takes seconds
};
