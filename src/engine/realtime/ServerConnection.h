#pragma once

#include "engine/base/Event.h"
#include "engine/base/Log.h"
#include "engine/realtime/ClientState.h"
#include "engine/realtime/Peer.h"

namespace Realtime
{
/// Whom a client connects for, and what proves it.
struct AuthenticationValues
{
    std::string UserId;
    Properties Credentials;
};

/// The way to a server of the room service, and on from there to the next.
///
/// Calls never wait: they say whether they are taken up in the present state. Whatever comes of them is reported inside
/// Service, in the order in which it arrived, and no more than one answer to an operation at a time. What a handler
/// throws leaves Service, and the next call goes on with what came after.
class ServerConnection
{
public:
    ServerConnection() = default;
    virtual ~ServerConnection() = default;
    ServerConnection(const ServerConnection&) = delete;
    ServerConnection& operator=(const ServerConnection&) = delete;

    // To be set before connecting.
    std::string AppId;
    std::string AppVersion;
    AuthenticationValues AuthValues;
    std::string NameServerAddress;   ///< such as `127.0.0.1:5058`
    std::string MasterServerAddress; ///< the same for Connect; connecting to a region sets it

    /// Begins to connect to the master server at its address.
    bool Connect();

    /// Begins to connect to the master server of a region, which the name server knows.
    bool ConnectToRegionMaster(const std::string& region);

    /// Begins to connect to the name server, to ask for the regions.
    bool ConnectToNameServer();

    /// Leaves the service. From now on the client isn't ready; the next Service reports the end, unless the client was
    /// told to connect again by then.
    void Disconnect(DisconnectCause cause = DisconnectCause::DisconnectedByClient);

    /// Sends, receives and reports; to be called once a frame.
    void Service();

    /// How far the client has come.
    ClientState State() const { return m_State; }

    /// The kind of server that the client is on or on its way to.
    ServerKind Server() const { return m_Server; }

    /// Whether the server takes operations.
    bool IsConnectedAndReady() const;

    /// Why the client was last disconnected; nothing from the next connection on.
    DisconnectCause DisconnectedCause() const { return m_DisconnectedCause; }

    Event<ClientState> StateChanged; ///< with the new state
    Event<const EventData&> OnEvent; ///< for all that a server tells, once the client has taken it over

    const std::shared_ptr<Realtime::Peer> Peer = std::make_shared<Realtime::Peer>(); ///< the link to the server

protected:
    // What is reported. An override calls its base, which takes the next step.

    /// When something is worth a developer's notice.
    virtual void DebugReturn(LogType level, const std::string& message);

    /// When a server has answered an operation.
    virtual void OnOperationResponse(const OperationResponse& response);

    /// When the link to a server has opened or ended.
    virtual void OnStatusChanged(StatusCode code);

    // For the steps that follow.

    /// Takes over what an event says.
    virtual void Apply(const EventData&) {}

    /// Forgets what belonged to the server that the client has left.
    virtual void Forget() {}

    /// What must last while news is reported, though a listener makes the client forget it.
    virtual std::shared_ptr<const void> Keep() const { return {}; }

    /// Asks the server that the client is on.
    bool Ask(uint8_t operation, const Value& record);

    /// Leaves the server for another, without being disconnected in between.
    void GoOn(ServerKind server, const std::string& address, ClientState state);

    ClientState m_State = ClientState::Disconnected;

private:
    bool Begin(ServerKind server, const std::string& address, ClientState state, const std::string& region = {});
    void Lose(DisconnectCause cause);
    void Report(Realtime::Peer::News& news);
    void ReportChanges();

    ClientState m_ReportedState = ClientState::Disconnected;
    ServerKind m_Server = ServerKind::NameServer;
    DisconnectCause m_DisconnectedCause = DisconnectCause::None;
    bool m_HasLeftServer = false; // and not yet reported it
    std::string m_Region;         // whose master server the client is looking for
};
}
