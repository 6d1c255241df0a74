#pragma once

#include "server/rooms/GameServer.h"

/// Knows the rooms of a region: it lists them, finds players, and sends players to the game server.
class MasterServer : public RoomServer
{
public:
    /// The game server's address is the one at which players reach it.
    MasterServer(const RoomServiceSettings& settings, const Realtime::Address& address, const GameServer& game,
                 std::string gameAddress);

private:
    /// A lobby that a client looks at, with the list that it last saw.
    struct Watch
    {
        Realtime::Lobby Lobby;
        Realtime::Value Rooms;
    };

    void OnAuthenticated(const Question& question, const Realtime::AuthenticationRequest& request) override;
    void OnQuestion(const Question& question) override;
    void OnGone(Realtime::LinkId link, bool) override { m_Watches.erase(link); }
    void OnTurn() override;

    void JoinLobby(const Question& question);
    void FindFriends(const Question& question);
    void JoinRoom(const Question& question);
    void JoinRandomRoom(const Question& question);

    /// Sends a client on to the game server, to enter the room with this name.
    void SendOn(const Question& question, const std::string& room);
    void Tell(Realtime::LinkId link, uint8_t event, const Realtime::Value& record);

    std::string FindUser(const std::string& user) const;
    std::vector<Realtime::RoomInfo> List(const Realtime::Lobby& lobby) const;

    const GameServer& m_Game;
    const std::string m_GameAddress;
    std::map<Realtime::LinkId, Watch> m_Watches;
    Realtime::Value m_PlayerNumbers;
    double m_LastUpdate = 0; // in seconds
};
