#include "server/rooms/RoomServer.h"

#include "engine/base/Log.h"
#include "engine/realtime/Record.h"

using namespace Realtime;

static constexpr std::size_t MOST_CLIENTS = 256;

RoomServer::RoomServer(ServerKind kind, const RoomServiceSettings& settings, const Address& address)
    : m_Settings(settings)
    , m_Endpoint(MOST_CLIENTS, address)
    , m_Kind(kind)
{
}

void RoomServer::Run(const std::vector<Fault>& faults)
{
    m_Endpoint.Exchange();
    while (const auto arrival = m_Endpoint.Next())
        Guard(nullptr, [&] { Take(*arrival, faults); });

    std::erase_if(m_Delayed, [this](const Delayed& each) {
        const bool isDue = each.Due <= Clock::Seconds();
        if (isDue)
            Guard(nullptr, [&] { Consider(each.What); });
        return isDue;
    });
    for (const auto link : m_Strangers.TakeLate(m_Settings.Patience))
        Drop(link);
    Guard(nullptr, [this] { OnTurn(); });
    m_Endpoint.Exchange();
}

void RoomServer::Take(const Arrival& arrival, const std::vector<Fault>& faults)
{
    if (arrival.What == Arrival::Kind::Closed)
        return Forget(arrival.Link, arrival.IsFarewell);
    if (arrival.What == Arrival::Kind::Opened)
        return m_Strangers.Add(arrival.Link);
    auto message = Message::FromBytes(arrival.Data());
    if (!message)
        return;
    if (message->Kind == MessageKind::Clock)
    {
        message->Parameters[ParameterCode::ServiceTime] = static_cast<int32_t>(m_Settings.Time());
        m_Endpoint.Send(arrival.Link, message->ToBytes(), true);
    }
    else if (message->Kind == MessageKind::Operation)
        Take({arrival.Link, message->Code, std::move(message->Parameters)}, faults);
    else if (m_Users.contains(arrival.Link))
        OnRaised(arrival.Link, message->Code, message->Parameters);
}

void RoomServer::Take(const Question& question, const std::vector<Fault>& faults)
{
    const auto fault = std::ranges::find_if(
        faults, [&](const Fault& each) { return each.Server == m_Kind && each.Operation == question.Operation; });
    if (fault == faults.end())
        return Consider(question);
    switch (fault->What)
    {
    case Fault::Kind::Refuse:
        return Answer(question, ReturnCode::RefusedByGame, {{ParameterCode::Cause, fault->Value}});
    case Fault::Kind::Drop:
        return Drop(question.Link);
    case Fault::Kind::Silence:
        return;
    case Fault::Kind::Delay:
        m_Delayed.push_back({Clock::Seconds() + fault->Value / 1000.0, question});
    }
}

void RoomServer::Consider(const Question& question)
{
    if (question.Operation == OperationCode::Authenticate)
        Authenticate(question);
    else if (m_Users.contains(question.Link) || question.Operation == OperationCode::GetRegions) // they are no secret
        OnQuestion(question);
    else
        Answer(question, ReturnCode::NotPossible);
}

void RoomServer::Authenticate(const Question& question)
{
    const auto request = ReadRecord<AuthenticationRequest>(question.Parameters);
    if (request.UserId.empty() || !m_Settings.Authenticate(request))
        return Answer(question, ReturnCode::AuthenticationFailed);
    m_Users[question.Link] = request.UserId;
    OnAuthenticated(question, request);
}

void RoomServer::Forget(LinkId link, bool hasQuit)
{
    m_Strangers.Remove(link);
    std::erase_if(m_Delayed, [link](const Delayed& each) { return each.What.Link == link; });
    if (m_Users.erase(link))
        OnGone(link, hasQuit);
}

void RoomServer::Drop(LinkId link)
{
    m_Endpoint.Close(link);
    Forget(link);
}

void RoomServer::Answer(const Question& question, ReturnCode code, const Parameters& parameters)
{
    if (code == ReturnCode::Ok)
        m_Strangers.Remove(question.Link);
    const Message answer{MessageKind::Response, question.Operation, static_cast<int16_t>(code), parameters};
    m_Endpoint.Send(question.Link, answer.ToBytes(), true);
}

void RoomServer::Answer(const Question& question, const Value& record)
{
    Answer(question, ReturnCode::Ok, {{ParameterCode::Record, record}});
}
