#include "server/rooms/MasterServer.h"

#include "engine/base/Errors.h"
#include "engine/base/Hash.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/realtime/Record.h"
#include "server/rooms/RoomFilter.h"

using namespace Realtime;

static constexpr double UPDATE_INTERVAL = 0.25; // seconds
static constexpr std::size_t NAME_BYTES = 8;    // of a room that nobody has named

MasterServer::MasterServer(const RoomServiceSettings& settings, const Address& address, const GameServer& game,
                           std::string gameAddress)
    : RoomServer(ServerKind::MasterServer, settings, address)
    , m_Game(game)
    , m_GameAddress(std::move(gameAddress))
{
}

void MasterServer::OnAuthenticated(const Question& question, const AuthenticationRequest&)
{
    Answer(question, ReturnCode::Ok);
    Tell(question.Link, EventCode::PlayerCounts, m_PlayerNumbers);
}

void MasterServer::OnQuestion(const Question& question)
{
    switch (question.Operation)
    {
    case OperationCode::JoinLobby:
        return JoinLobby(question);
    case OperationCode::FindFriends:
        return FindFriends(question);
    case OperationCode::JoinRandomRoom:
        return JoinRandomRoom(question);
    case OperationCode::JoinRoom:
    case OperationCode::CreateRoom:
        return JoinRoom(question);
    default:
        return Answer(question, ReturnCode::NotPossible);
    }
}

void MasterServer::JoinLobby(const Question& question)
{
    const auto lobby = ReadRecord<Lobby>(question.Parameters);
    const auto rooms = ToValue(List(lobby));
    m_Watches[question.Link] = {lobby, rooms};
    Answer(question, ReturnCode::Ok);
    Tell(question.Link, EventCode::RoomList, rooms);
}

void MasterServer::FindFriends(const Question& question)
{
    ValueList names;
    for (const auto& user : ReadRecord<std::vector<std::string>>(question.Parameters))
        names.emplace_back(FindUser(user));
    Answer(question, ReturnCode::Ok, {{ParameterCode::RoomNames, names}});
}

/// The name of the room that a user is in, or nothing.
std::string MasterServer::FindUser(const std::string& user) const
{
    for (const auto& [name, room] : m_Game.Rooms())
        for (const auto& [actor, player] : room.Players())
            if (player.UserId == user)
                return name;
    return {};
}

void MasterServer::JoinRoom(const Question& question)
{
    const auto request = ReadRecord<RoomRequest>(question.Parameters);
    const bool exists = m_Game.Rooms().contains(request.Name);
    if (!exists && !request.Options)
        Answer(question, ReturnCode::UnknownRoom);
    else if (exists && question.Operation == OperationCode::CreateRoom)
        Answer(question, ReturnCode::RoomExists);
    else
        SendOn(question, request.Name.empty() ? ToHex(Random::SecretBytes(NAME_BYTES)) : request.Name);
}

/// Whether a user could be sent to the room.
static bool Fits(const HostedRoom& room, const std::string& user, const RandomRoomRequest& request)
{
    const auto& options = room.Options();
    const auto hasProperty = [&](const auto& expected) {
        const auto found = options.CustomRoomProperties.find(expected.first);
        return found != options.CustomRoomProperties.end() && found->second == expected.second;
    };
    return options.IsOpen && (request.MaxPlayers == 0 || request.MaxPlayers == options.MaxPlayers) &&
           room.HasPlacesFor(user, request.ExpectedUsers) &&
           std::ranges::all_of(request.ExpectedProperties, hasProperty);
}

void MasterServer::JoinRandomRoom(const Question& question)
{
    const auto request = ReadRecord<RandomRoomRequest>(question.Parameters);
    const auto& user = m_Users.at(question.Link);
    auto rooms = List(request.Lobby);
    std::erase_if(rooms, [&](const auto& each) { return !Fits(m_Game.Rooms().at(each.Name), user, request); });
    try
    {
        if (!request.Filter.empty())
            rooms = FilterRooms(rooms, request.Filter, m_Settings.FilterKeys);
    }
    catch (const ParseError& error)
    {
        Log::Warning(error.what());
        return Answer(question, ReturnCode::NotPossible);
    }
    if (rooms.empty())
        return Answer(question, ReturnCode::NoMatch);
    SendOn(question, std::ranges::max_element(rooms, {}, &RoomInfo::PlayerCount)->Name);
}

void MasterServer::SendOn(const Question& question, const std::string& room)
{
    Answer(question, ToValue(RoomPlace{room, m_GameAddress}));
}

void MasterServer::OnTurn()
{
    if (Clock::Seconds() - m_LastUpdate < UPDATE_INTERVAL)
        return;
    m_LastUpdate = Clock::Seconds();

    PlayerNumbers numbers{0, static_cast<int32_t>(m_Users.size())};
    for (const auto& [name, room] : m_Game.Rooms())
        numbers.InRooms += static_cast<int32_t>(room.Players().size());
    if (auto counts = ToValue(numbers); counts != m_PlayerNumbers)
    {
        m_PlayerNumbers = std::move(counts);
        for (const auto& [link, user] : m_Users)
            Tell(link, EventCode::PlayerCounts, m_PlayerNumbers);
    }

    for (auto& [link, watch] : m_Watches)
        if (auto rooms = ToValue(List(watch.Lobby)); rooms != watch.Rooms)
        {
            watch.Rooms = std::move(rooms);
            Tell(link, EventCode::RoomListUpdate, watch.Rooms);
        }
}

/// The rooms that players see in a lobby.
std::vector<RoomInfo> MasterServer::List(const Lobby& lobby) const
{
    std::vector<RoomInfo> rooms;
    for (const auto& [name, room] : m_Game.Rooms())
        if (room.Lobby == lobby && room.Options().IsVisible)
            rooms.push_back(room.Info());
    return rooms;
}

void MasterServer::Tell(LinkId link, uint8_t event, const Value& record)
{
    m_Endpoint.Send(link, Message{MessageKind::Event, event, 0, {{ParameterCode::Record, record}}}.ToBytes(), true);
}
