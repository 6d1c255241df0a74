#pragma once

#include "net/client/GameServerConnection.h"
#include "net/protocol/MatchmakingSearchCriteria.h"

/// What the game asks of the room service: above all the ways into a room. Each of them connects to the master server,
/// asks for a room, and waits until the player is in it.
class GameServerManager : public GameServerConnection
{
public:
    /// The lobby in which players look for matches.
    static Realtime::Lobby MatchmakingLobby() { return {"Matchmaking", Realtime::LobbyType::Sql}; }

    /// How a new room with these properties is to be; they must hold its mode.
    static Realtime::RoomOptions GetRoomOptions(const Realtime::Properties& properties, bool isVisible);

    /// Changes what the rooms to come know of the player.
    void SetCustomPropertiesOfActor(const Realtime::Properties& properties, const RequestCallbacks& callbacks);

    /// Stays in a lobby, whose rooms the client then lists.
    void JoinLobby(const Realtime::Lobby& lobby, const RequestCallbacks& callbacks = {});

    /// Enters any room with these properties, in which the expected users must find a place too.
    void JoinRandomRoom(const Realtime::Properties& properties, const std::vector<std::string>& expectedUsers,
                        const RoomCallbacks& callbacks);

    /// Enters a room for a match, among players as near to the player's league as the criteria ask for.
    void Matchmake(const Realtime::Properties& properties, MatchmakingSearchCriteria criteria,
                   const std::vector<std::string>& expectedUsers, const RoomCallbacks& callbacks);

    /// Makes a room and enters it. With a limited start, its game must begin within the time that an answer may take.
    void CreateRoom(const Realtime::Properties& properties, const Realtime::Lobby& lobby,
                    const std::vector<std::string>& expectedUsers, bool isVisible, const RoomCallbacks& callbacks,
                    bool isStartLimited);

    /// Enters the room with this name.
    void JoinRoom(const std::string& name, const RoomCallbacks& callbacks);

    /// Enters the room with this name, or makes it.
    void JoinOrCreateRoom(const std::string& name, const Realtime::Properties& properties,
                          const RoomCallbacks& callbacks);

    /// Enters the room that a player is in, and waits for him to be in one.
    void FindFriend(const std::string& playerId, const RoomCallbacks& callbacks, bool isStartLimited);

    /// Goes back to the master server.
    void LeaveRoom();

    /// Raised when the players or the properties of the room have changed, until the game starts.
    Event<const Realtime::Room&> RoomChanged;

    /// Called by the room when that is so, and when the game starts.
    void OnRoomChanged(const Realtime::Room& room);
    void OnGameStarted();

    DESCRIBE_AFTER(GameServerConnection, GameServerManager)

private:
    Task ChangePlayer(Realtime::Properties properties, RequestCallbacks callbacks);
    Task EnterLobby(Realtime::Lobby lobby, RequestCallbacks callbacks);
    Task EnterRandomRoom(const Realtime::RandomRoomRequest& request, const RoomCallbacks& callbacks,
                         bool isStartLimited);
    Task EnterRoom(Realtime::OperationCode operation, std::function<bool()> ask, RoomCallbacks callbacks,
                   bool isStartLimited);
    Task EnterRoomOf(std::string playerId, RoomCallbacks callbacks, bool isStartLimited);
    void EndWithFailure(const RoomCallbacks& callbacks);

    bool m_HasGameStarted = false;
};
