#pragma once

#include "core/util/MonoSingleton.h"
#include "core/util/UpdateOrder.h"
#include "engine/realtime/Codes.h"
#include "net/client/GameClient.h"
#include "net/client/RoomCallbacks.h"

class GameServerManager;

/// The one connection to the room service, over which one request at a time goes. Each request begins with a connection
/// of its own and ends the one before it, of which nobody hears any more.
class GameServerConnection : public MonoSingleton<GameServerManager>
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

    /// Asks for the regions.
    void GetRegions(const RequestCallbacks& callbacks);

    /// Asks for the regions and chooses one, by the player's setting or by pings.
    void UpdateRegions(const RequestCallbacks& callbacks);

    /// Pings the known regions one after the other, each so many times more before the ping that counts. This is no
    /// request: it goes on beside one, until the next begins.
    void GetRegionsPings(std::function<void()> onSuccess = {}, int32_t warmupPings = 0);

    DESCRIBE_AFTER(MonoSingleton, GameServerConnection)

protected:
    /// Ends the request before this one. The handler is told when the connection ends before this one does.
    void BeginRequest(std::string_view trace, const DisconnectHandler& onDisconnect);

    /// Ends the request with its last callback, which may begin the next.
    void EndRequest(const std::function<void()>& callback);

    /// Connects to the master server unless the client is there.
    Task ConnectToMaster();

    /// Puts a question to the master server and waits for the answer to the operation.
    Task AskMaster(Realtime::OperationCode operation, std::function<bool()> ask);

    /// Waits for a condition; if that takes too long, the request ends as if the connection had.
    Task WaitUntil(std::function<bool()> condition, bool isLimited = true);

    /// Whether the last question could be asked and was answered well.
    bool IsAccepted() const { return m_Answer && m_Answer->ReturnCode == 0; }

    /// Logs a text in debug mode.
    void Trace(std::string_view text) const;

    std::unique_ptr<::GameClient> m_GameClient;
    std::optional<Realtime::OperationResponse> m_Answer; ///< to the last question

private:
    void OnUpdate() override;
    void OnQuit() override;
    void OnGameClientStateChange(Realtime::ClientState state);
    void OnDisconnected(const DisconnectHandler& onDisconnect, Realtime::DisconnectCause cause) const;

    Task Ask(Realtime::OperationCode operation, std::function<bool()> ask);
    Task AskForRegions();
    Task FetchRegions(RequestCallbacks callbacks);
    Task FetchAndChooseRegion(RequestCallbacks callbacks);
    Task PingRegions(std::function<void()> onSuccess, int32_t warmupPings);
    Task PingRegion(Realtime::Region region, int32_t warmupPings);

    DisconnectHandler m_OnDisconnect; ///< of the present request
};
