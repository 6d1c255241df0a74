#include "server/rooms/GameServer.h"

#include "engine/realtime/Record.h"

using namespace Realtime;

// What a player may say of himself and his room, in bytes: who enters is told all of it in one message.
static constexpr std::size_t MOST_SAID = 8 << 10;

static bool IsBrief(const Value& record)
{
    return Message{MessageKind::Operation, 0, 0, {{ParameterCode::Record, record}}}.ToBytes().size() <= MOST_SAID;
}

GameServer::GameServer(const RoomServiceSettings& settings, const Address& address)
    : RoomServer(ServerKind::GameServer, settings, address)
{
}

void GameServer::OnAuthenticated(const Question& question, const AuthenticationRequest&)
{
    Answer(question, ReturnCode::Ok);
}

void GameServer::OnQuestion(const Question& question)
{
    const auto seat = m_Seats.find(question.Link);
    if (question.Operation == OperationCode::JoinRoom || question.Operation == OperationCode::CreateRoom)
        Enter(question);
    else if (question.Operation == OperationCode::SetPlayerProperties && seat != m_Seats.end())
        ChangePlayer(question, seat->second);
    else
        Answer(question, ReturnCode::NotPossible);
}

void GameServer::ChangePlayer(const Question& question, const Seat& seat)
{
    const auto changes = question.Parameters.Get<Properties>(ParameterCode::Record);
    auto properties = seat.Room->Players().at(seat.Actor).CustomProperties;
    properties.Change(changes);
    if (IsBrief(properties))
        seat.Room->ChangePlayer(seat.Actor, changes);
    else
        Answer(question, ReturnCode::NotPossible);
}

void GameServer::Enter(const Question& question)
{
    auto request = ReadRecord<RoomRequest>(question.Parameters);
    request.Player.UserId = m_Users.at(question.Link); // whatever the client says that it is
    if (const auto obstacle = FindObstacle(question, request); obstacle != ReturnCode::Ok)
        return Answer(question, obstacle);

    const auto outlet = [this](LinkId to, const Bytes& message, bool isReliable) {
        m_Endpoint.Send(to, message, isReliable);
    };
    auto& room = m_Rooms.try_emplace(request.Name, request, m_Settings, outlet).first->second;
    const int32_t actor = room.Add(request.Player, question.Link, request.ExpectedUsers);
    m_Seats[question.Link] = {&room, actor};
    Answer(question, ReturnCode::Ok, room.Describe(actor));
    room.Welcome(actor);
    LetGoOthersOf(request.Player.UserId, question.Link);
}

/// An account plays on one device at a time: on the one that has come last.
void GameServer::LetGoOthersOf(const std::string& user, LinkId link)
{
    std::vector<LinkId> others;
    for (const auto& [each, seat] : m_Seats)
        if (each != link && seat.Room->Players().at(seat.Actor).UserId == user)
            others.push_back(each);
    for (const auto other : others)
    {
        m_Endpoint.Send(other, Message{MessageKind::Event, EventCode::Replaced, 0, {}}.ToBytes(), true);
        m_Endpoint.Close(other);
        Forget(other);
    }
}

ReturnCode GameServer::FindObstacle(const Question& question, const RoomRequest& request) const
{
    if (m_Seats.contains(question.Link) || !IsBrief(ToValue(request)))
        return ReturnCode::NotPossible;
    const auto room = m_Rooms.find(request.Name);
    if (room == m_Rooms.end())
    {
        if (!request.Options)
            return ReturnCode::UnknownRoom;
        const auto& plugins = request.Options->Plugins;
        const bool isKnown = plugins.empty() || m_Settings.Plugins.contains(plugins.front());
        const bool isAllowed = !m_Settings.Allows || m_Settings.Allows(*request.Options);
        return isKnown && isAllowed ? ReturnCode::Ok : ReturnCode::UnknownPlugin;
    }
    if (question.Operation == OperationCode::CreateRoom)
        return ReturnCode::RoomExists;
    if (!room->second.Options().IsOpen)
        return ReturnCode::RoomClosed;
    return room->second.HasPlacesFor(request.Player.UserId, request.ExpectedUsers) ? ReturnCode::Ok
                                                                                   : ReturnCode::RoomFull;
}

void GameServer::OnRaised(LinkId link, uint8_t code, const Parameters& content)
{
    if (const auto seat = m_Seats.find(link); seat != m_Seats.end())
        seat->second.Room->Raise(seat->second.Actor, code, content);
}

void GameServer::OnGone(LinkId link, bool hasQuit)
{
    const auto seat = m_Seats.extract(link);
    if (!seat)
        return;
    seat.mapped().Room->Remove(seat.mapped().Actor, hasQuit);
    std::erase_if(m_Rooms, [](const auto& room) { return room.second.Players().empty(); });
}

void GameServer::OnTurn()
{
    for (auto& [name, room] : m_Rooms)
        room.Tick();
}
