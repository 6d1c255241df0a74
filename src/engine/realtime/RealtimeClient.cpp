#include "engine/realtime/RealtimeClient.h"

#include "engine/realtime/Record.h"

namespace Realtime
{
// The way into a room, from the master server:
//
//   ConnectedToMasterServer  AskForRoom; the answer names the room and its game server    GoToGameServer
//   Joining                  Authenticate, then the operation that enters; its answer      EnterRoom
//   Joined
//
// Whatever the game server refuses leads back to ConnectingToMasterServer.

void RealtimeClient::OnOperationResponse(const OperationResponse& response)
{
    ServerConnection::OnOperationResponse(response);
    if (m_State == ClientState::Joined)
        return; // no answer leads anywhere from a room, however late it comes
    const bool isAccepted = response.ReturnCode == 0;
    switch (response.Code)
    {
    case OperationCode::GetRegions:
        if (isAccepted)
            m_AvailableRegions = ReadRecord<std::vector<Region>>(response.Parameters);
        break;
    case OperationCode::JoinLobby:
        if (isAccepted && m_State == ClientState::ConnectedToMasterServer)
            m_State = ClientState::JoinedLobby;
        break;
    case OperationCode::Authenticate:
        if (m_State != ClientState::Joining)
            m_Entry.reset(); // no request outlives the connection that it was made on
        else
            isAccepted ? AskToEnter() : GoBackToMaster();
        break;
    case OperationCode::JoinRandomRoom:
    case OperationCode::JoinRoom:
    case OperationCode::CreateRoom:
        if (m_State == ClientState::Joining)
            isAccepted ? EnterRoom(response) : GoBackToMaster();
        else
            isAccepted ? GoToGameServer(response) : m_Entry.reset();
        break;
    }
}

void RealtimeClient::GoToGameServer(const OperationResponse& answer)
{
    if (!m_Entry)
        return; // nobody asked
    const auto place = ReadRecord<RoomPlace>(answer.Parameters);
    m_Entry->Request.Name = place.Room;
    GoOn(ServerKind::GameServer, place.Server, ClientState::Joining);
}

void RealtimeClient::AskToEnter()
{
    m_Entry->Request.Player = LocalPlayer;
    Ask(m_Entry->Operation, ToValue(m_Entry->Request));
}

void RealtimeClient::EnterRoom(const OperationResponse& answer)
{
    LocalPlayer.ActorNumber = answer.Parameters.Get<int32_t>(ParameterCode::ActorNr);
    m_CurrentRoom = CreateRoom(m_Entry->Request.Name, answer.Parameters);
    if (!m_CurrentRoom)
        return;
    m_CurrentRoom->Fill(answer.Parameters);
    m_State = ClientState::Joined;
    Peer->FetchServerTimestamp(); // a second opinion, since games go by the service's clock
}

void RealtimeClient::GoBackToMaster()
{
    GoOn(ServerKind::MasterServer, MasterServerAddress, ClientState::ConnectingToMasterServer);
}

std::shared_ptr<Room> RealtimeClient::CreateRoom(const std::string& name, const Parameters&)
{
    return std::make_shared<Room>(name);
}

void RealtimeClient::Apply(const EventData& event)
{
    switch (event.Code)
    {
    case EventCode::PlayerCounts:
        m_PlayerNumbers = ReadRecord<PlayerNumbers>(event.Parameters);
        break;
    case EventCode::RoomList:
    case EventCode::RoomListUpdate:
        m_RoomList = ReadRecord<std::vector<RoomInfo>>(event.Parameters);
        break;
    case EventCode::Join:
    case EventCode::Leave:
    case EventCode::PropertiesChanged:
        if (m_CurrentRoom)
            m_CurrentRoom->Apply(event);
        break;
    case EventCode::Replaced:
        Disconnect(DisconnectCause::LoggedInElsewhere);
        break;
    }
}

void RealtimeClient::Forget()
{
    m_CurrentRoom.reset();
    m_RoomList.clear();
}

bool RealtimeClient::AskOn(ServerKind server, uint8_t operation, const Value& record)
{
    return Server() == server && IsConnectedAndReady() && Ask(operation, record);
}

/// Asks the master server for a room, which the request then enters on the game server.
bool RealtimeClient::AskForRoom(uint8_t operation, const Value& record, Entry entry)
{
    if (m_Entry || !AskOn(ServerKind::MasterServer, operation, record))
        return false;
    m_Entry = std::move(entry);
    return true;
}

bool RealtimeClient::AskForRoom(uint8_t operation, const RoomRequest& request)
{
    return AskForRoom(operation, ToValue(request), {operation, request});
}

bool RealtimeClient::OpGetRegions()
{
    return AskOn(ServerKind::NameServer, OperationCode::GetRegions, {});
}

bool RealtimeClient::OpJoinLobby(const Lobby& lobby)
{
    return AskOn(ServerKind::MasterServer, OperationCode::JoinLobby, ToValue(lobby));
}

bool RealtimeClient::OpFindFriends(const std::vector<std::string>& userIds)
{
    return AskOn(ServerKind::MasterServer, OperationCode::FindFriends, ToValue(userIds));
}

bool RealtimeClient::OpJoinRandomRoom(const RandomRoomRequest& request)
{
    return AskForRoom(OperationCode::JoinRandomRoom, ToValue(request),
                      {OperationCode::JoinRoom, {.ExpectedUsers = request.ExpectedUsers}});
}

bool RealtimeClient::OpJoinRoom(const std::string& name, const std::vector<std::string>& expectedUsers)
{
    return AskForRoom(OperationCode::JoinRoom, {.Name = name, .ExpectedUsers = expectedUsers});
}

bool RealtimeClient::OpJoinOrCreateRoom(const std::string& name, const RoomOptions& options, const Lobby& lobby,
                                        const std::vector<std::string>& expectedUsers)
{
    return AskForRoom(OperationCode::JoinRoom, {name, options, lobby, expectedUsers});
}

bool RealtimeClient::OpCreateRoom(const std::string& name, const RoomOptions& options, const Lobby& lobby,
                                  const std::vector<std::string>& expectedUsers)
{
    return AskForRoom(OperationCode::CreateRoom, {name, options, lobby, expectedUsers});
}

bool RealtimeClient::OpSetPlayerProperties(const Properties& changes)
{
    LocalPlayer.CustomProperties.Change(changes);
    return m_State != ClientState::Joined || Ask(OperationCode::SetPlayerProperties, changes);
}

bool RealtimeClient::OpRaiseEvent(uint8_t code, const Parameters& content, bool isReliable)
{
    return m_State == ClientState::Joined && Peer->Send({MessageKind::Event, code, 0, content}, isReliable);
}

bool RealtimeClient::OpLeaveRoom()
{
    if (m_State != ClientState::Joined)
        return false;
    GoBackToMaster();
    return true;
}
}
