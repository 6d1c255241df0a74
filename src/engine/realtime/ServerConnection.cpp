#include "engine/realtime/ServerConnection.h"

#include "engine/base/Format.h"
#include "engine/realtime/Record.h"
#include "engine/realtime/Requests.h"

namespace Realtime
{
// Each link that opens is followed by the Authenticate operation, and its answer leads on:
//
//   ConnectingToNameServer    -> ConnectingToMasterServer, at the address that the name server gives for the region
//   ConnectingToMasterServer  -> ConnectedToMasterServer
//   Joining                   -> the game server lets the player in (RealtimeClient)
//
// Whoever only wants to know the regions needn't prove anything: ConnectingToNameServer -> ConnectedToNameServer.

bool ServerConnection::Connect()
{
    return Begin(ServerKind::MasterServer, MasterServerAddress, ClientState::ConnectingToMasterServer);
}

bool ServerConnection::ConnectToRegionMaster(const std::string& region)
{
    return !region.empty() &&
           Begin(ServerKind::NameServer, NameServerAddress, ClientState::ConnectingToNameServer, region);
}

bool ServerConnection::ConnectToNameServer()
{
    return Begin(ServerKind::NameServer, NameServerAddress, ClientState::ConnectingToNameServer);
}

bool ServerConnection::Begin(ServerKind server, const std::string& address, ClientState state,
                             const std::string& region)
{
    const bool isIdle = m_State == ClientState::Disconnected || m_State == ClientState::Disconnecting;
    if (!isIdle || !Peer->Connect(address))
        return false;
    Forget();
    m_HasLeftServer = false; // the end of the last connection is no news any more
    m_DisconnectedCause = DisconnectCause::None;
    m_Region = region;
    m_Server = server;
    m_State = state;
    return true;
}

void ServerConnection::OnStatusChanged(StatusCode code)
{
    if (code == StatusCode::Disconnected)
        return Forget();
    Peer->FetchServerTimestamp(); // answered before any operation
    if (m_Server == ServerKind::NameServer && m_Region.empty())
        m_State = ClientState::ConnectedToNameServer;
    else
        Ask(OperationCode::Authenticate,
            ToValue(AuthenticationRequest{AppId, AppVersion, AuthValues.UserId, AuthValues.Credentials, m_Region}));
}

void ServerConnection::OnOperationResponse(const OperationResponse& response)
{
    if (response.ReturnCode != 0)
        DebugReturn(LogType::Warning, Format("{0} failed: {1}", static_cast<OperationCode>(response.Code),
                                             static_cast<ReturnCode>(response.ReturnCode)));
    if (response.Code != OperationCode::Authenticate || m_Server == ServerKind::GameServer)
        return;

    if (response.ReturnCode != 0)
        return Lose(DisconnectCause::AuthenticationRefused);
    if (m_Server == ServerKind::MasterServer)
    {
        m_State = ClientState::ConnectedToMasterServer;
        return;
    }
    MasterServerAddress = ReadRecord<Region>(response.Parameters).Server;
    GoOn(ServerKind::MasterServer, MasterServerAddress, ClientState::ConnectingToMasterServer);
}

void ServerConnection::GoOn(ServerKind server, const std::string& address, ClientState state)
{
    m_HasLeftServer = true;
    if (!Peer->Connect(address))
        return Lose(DisconnectCause::ServerUnreachable);
    m_Server = server;
    m_State = state;
}

void ServerConnection::Disconnect(DisconnectCause cause)
{
    if (m_State == ClientState::Disconnected || m_State == ClientState::Disconnecting)
        return;
    Lose(cause);
    m_State = ClientState::Disconnecting;
}

void ServerConnection::Lose(DisconnectCause cause)
{
    Peer->Close(cause != DisconnectCause::ConnectionLost);
    m_HasLeftServer = true;
    m_DisconnectedCause = cause;
    m_State = ClientState::Disconnected;
}

void ServerConnection::Service()
{
    Peer->BeginService();
    if (m_State == ClientState::Disconnecting)
        m_State = ClientState::Disconnected;

    std::optional<Realtime::Peer::News> news;
    do
    {
        ReportChanges();
        news = Peer->Next();
        if (news)
            Report(*news);
    } while (news && news->Message.Kind != MessageKind::Response);
    ReportChanges();
    Peer->EndService();
}

void ServerConnection::ReportChanges()
{
    if (std::exchange(m_HasLeftServer, false))
        OnStatusChanged(StatusCode::Disconnected);
    if (std::exchange(m_ReportedState, m_State) != m_State)
        StateChanged(m_State);
}

void ServerConnection::Report(Realtime::Peer::News& news)
{
    const auto kept = Keep();
    auto& [kind, code, returnCode, parameters] = news.Message;
    if (news.What == Arrival::Kind::Opened)
        return OnStatusChanged(StatusCode::Connected);
    if (news.What == Arrival::Kind::Closed)
    {
        Lose(IsConnectedAndReady() ? DisconnectCause::ConnectionLost : DisconnectCause::ServerUnreachable);
        return DebugReturn(LogType::Error, Format("The link to the {0} has ended: {1}", m_Server, m_DisconnectedCause));
    }
    if (kind == MessageKind::Response)
        return OnOperationResponse({code, returnCode, std::move(parameters)});

    const EventData event{code, std::move(parameters)};
    Apply(event);
    OnEvent(event);
    Peer->NoteEvent(code);
}

bool ServerConnection::Ask(uint8_t operation, const Value& record)
{
    return Peer->Send({MessageKind::Operation, operation, 0, {{ParameterCode::Record, record}}});
}

bool ServerConnection::IsConnectedAndReady() const
{
    switch (m_State)
    {
    case ClientState::ConnectedToNameServer:
    case ClientState::ConnectedToMasterServer:
    case ClientState::JoinedLobby:
    case ClientState::Joined:
        return true;
    default:
        return false;
    }
}

void ServerConnection::DebugReturn(LogType level, const std::string& message)
{
    level == LogType::Error ? Log::Error(message) : Log::Warning(message);
}
}
