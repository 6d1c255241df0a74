#pragma once

#include "core/util/MonoSingleton.h"
#include "core/util/UpdateOrder.h"
#include "engine/realtime/Codes.h"
#include "net/client/GameClient.h"
#include "net/client/RoomCallbacks.h"
#include "net/protocol/MatchmakingSearchCriteria.h"

/// The one connection to the room service, over which one request at a time goes. Each request begins with a connection
/// of its own and ends the one before it, of which nobody hears any more.
class GameServerManager : public MonoSingleton<GameServerManager>
{
public:
    static constexpr int ORDER = UpdateOrder::Services;

    /// Makes the client, once the player has logged in.
    void Initialize();

    /// The client of the room service; empty until it is made.
    Ref<::GameClient> GameClient() const { return m_GameClient.get(); }

    /// The same for those who may run while there is no manager.
    static Ref<::GameClient> FindClient();

    /// Whether the regions are known.
    static bool HasRegions();

    /// Whether the service takes operations.
    static bool IsConnectedAndReady();

    /// Ends the present request and leaves the service. The handler is told at once.
    void Disconnect(DisconnectHandler onDisconnect = {});

    /// Raised when the connection has ended. That drops all listeners, and so does Disconnect.
    Event<Realtime::DisconnectCause> Disconnected;

    // RegionRequests: what regions there are, and which is near.

    /// Asks for the regions.
    void GetRegions(const RequestCallbacks& callbacks);

    /// Asks for the regions and chooses one, by the player's setting or by pings.
    void UpdateRegions(const RequestCallbacks& callbacks);

    /// Pings the known regions one after the other, each so many times more before the ping that counts. This is no
    /// request: it goes on beside one, until the next begins.
    void GetRegionsPings(std::function<void()> onSuccess = {}, int32_t warmupPings = 0);

    // RoomRequests: the ways into a room. Each of them connects to the master server, asks for a room, and waits until
    // the player is in it.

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
                          const RoomCallbacks& callbacks, const Realtime::Lobby& lobby = {}, bool isVisible = false,
                          bool isStartLimited = true);

    /// Enters the room that a player is in, and waits for him to be in one.
    void FindFriend(const std::string& playerId, const RoomCallbacks& callbacks, bool isStartLimited);

    /// Goes back to the master server.
    void LeaveRoom();

    /// Raised when the players or the properties of the room have changed, until the game starts.
    Event<const Realtime::Room&> RoomChanged;

    /// Called by the room when that is so, and when the game starts.
    void OnRoomChanged(const Realtime::Room& room);
    void OnGameStarted();

    DESCRIBE_AFTER(MonoSingleton, GameServerManager)

private:
    void OnUpdate() override;
    void OnQuit() override;
    void OnGameClientStateChange(Realtime::ClientState state);
    void OnDisconnected(const DisconnectHandler& onDisconnect, Realtime::DisconnectCause cause) const;

    /// Ends the request before this one. The handler is told when the connection ends before this one does.
    void BeginRequest(std::string_view trace, const DisconnectHandler& onDisconnect);

    /// Ends the request with its last callback, which may begin the next.
    void EndRequest(const std::function<void()>& callback);

    /// Connects to the master server unless the client is there.
    Task ConnectToMaster();

    /// Puts a question to the server at hand, or to the master server, and waits for the answer to the operation.
    Task Ask(Realtime::OperationCode operation, std::function<bool()> ask);
    Task AskMaster(Realtime::OperationCode operation, std::function<bool()> ask);

    /// Whether the last question could be asked and was answered well.
    bool IsAccepted() const { return m_Answer && m_Answer->ReturnCode == 0; }

    /// Waits for a condition; if that takes too long, the request ends as if the connection had.
    Task WaitUntil(std::function<bool()> condition, bool isLimited = true);

    /// Logs a text in debug mode.
    void Trace(std::string_view text) const;

    Task AskForRegions();
    Task FetchRegions(RequestCallbacks callbacks);
    Task FetchAndChooseRegion(RequestCallbacks callbacks);
    Task PingRegions(std::function<void()> onSuccess, int32_t warmupPings);
    Task PingRegion(Realtime::Region region, int32_t warmupPings);

    Task ChangePlayer(Realtime::Properties properties, RequestCallbacks callbacks);
    Task EnterLobby(Realtime::Lobby lobby, RequestCallbacks callbacks);
    Task EnterRandomRoom(const Realtime::RandomRoomRequest& request, const RoomCallbacks& callbacks,
                         bool isStartLimited);
    Task EnterRoom(Realtime::OperationCode operation, std::function<bool()> ask, RoomCallbacks callbacks,
                   bool isStartLimited);
    Task EnterRoomOf(std::string playerId, RoomCallbacks callbacks, bool isStartLimited);
    void EndWithFailure(const RoomCallbacks& callbacks);

    std::unique_ptr<::GameClient> m_GameClient;
    std::optional<Realtime::OperationResponse> m_Answer; ///< to the last question
    DisconnectHandler m_OnDisconnect;                    ///< of the present request
    bool m_HasGameStarted = false;
};
