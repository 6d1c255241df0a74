#pragma once

#include "server/rooms/HostedRoom.h"
#include "server/rooms/RoomServer.h"

/// Runs the rooms of a region.
class GameServer : public RoomServer
{
public:
    GameServer(const RoomServiceSettings& settings, const Realtime::Address& address);

    /// The rooms by their names.
    const std::map<std::string, HostedRoom>& Rooms() const { return m_Rooms; }

private:
    /// Where a client is.
    struct Seat
    {
        HostedRoom* Room;
        int32_t Actor;
    };

    void OnAuthenticated(const Question& question, const Realtime::AuthenticationRequest& request) override;
    void OnQuestion(const Question& question) override;
    void OnRaised(Realtime::LinkId link, uint8_t code, const Realtime::Parameters& content) override;
    void OnGone(Realtime::LinkId link, bool hasQuit) override;
    void OnTurn() override;

    void Enter(const Question& question);
    void ChangePlayer(const Question& question, const Seat& seat);
    void LetGoOthersOf(const std::string& user, Realtime::LinkId link);

    /// What keeps a client from entering the room that it asks for.
    Realtime::ReturnCode FindObstacle(const Question& question, const Realtime::RoomRequest& request) const;

    std::map<std::string, HostedRoom> m_Rooms;
    std::map<Realtime::LinkId, Seat> m_Seats;
};
