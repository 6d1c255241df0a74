#include "engine/realtime/Peer.h"

#include "engine/base/Clock.h"
#include "engine/realtime/Codes.h"

#include <limits>
#include <utility>

namespace Realtime
{
uint32_t Peer::ServerTime() const
{
    return ToMilliseconds(Clock::Seconds()) + m_ClockOffset;
}

void Peer::FetchServerTimestamp()
{
    const auto now = static_cast<int32_t>(ToMilliseconds(Clock::Seconds()));
    Send({MessageKind::Clock, 0, 0, {{ParameterCode::ClientTime, now}}});
}

void Peer::SetClock(const Message& answer, double seconds)
{
    const auto asked = static_cast<uint32_t>(answer.Parameters.Get<int32_t>(ParameterCode::ClientTime));
    const auto answered = static_cast<uint32_t>(answer.Parameters.Get<int32_t>(ParameterCode::ServiceTime));
    const auto now = ToMilliseconds(seconds);
    if (const auto trip = now - asked; trip <= m_ShortestTrip) // one that was held up on its way says less
    {
        m_ShortestTrip = trip;
        m_ClockOffset = answered + trip / 2 - now;
    }
}

bool Peer::Connect(const std::string& address)
{
    Close();
    m_ShortestTrip = std::numeric_limits<uint32_t>::max();
    m_Lookup.emplace(address);
    return m_Lookup->HasName() || OpenLink(); // a name that leads nowhere is told later, however soon that is known
}

/// Begins the link to the address that was found; false when there is none.
bool Peer::OpenLink()
{
    if (const auto address = std::exchange(m_Lookup, {})->Result())
        m_Link = m_Endpoint.Open(*address, SilenceLimit);
    return m_Link != LinkId::None;
}

void Peer::Close(bool saysFarewell)
{
    m_Lookup.reset();
    m_Endpoint.Close(std::exchange(m_Link, LinkId::None), saysFarewell);
}

bool Peer::Send(const Message& message, bool isReliable)
{
    return m_Endpoint.Send(m_Link, message.ToBytes(), isReliable);
}

std::optional<Peer::News> Peer::Next()
{
    if (m_Lookup && m_Lookup->IsDone() && !OpenLink())
        return News{Arrival::Kind::Closed, {}};
    while (auto arrival = m_Endpoint.Next())
    {
        if (arrival->What != Arrival::Kind::Message)
            return News{arrival->What, {}};
        auto message = Message::FromBytes(arrival->Data());
        if (message && message->Kind == MessageKind::Clock)
            SetClock(*message, arrival->Seconds);
        else if (message)
            return News{arrival->What, std::move(*message)};
    }
    return std::nullopt;
}

void Peer::BeginService()
{
    const double now = Clock::Seconds();
    m_Longest.LongestDispatchGap = std::max(m_Longest.LongestDispatchGap, ToMilliseconds(now - m_ServiceStart));
    m_ServiceStart = now;
    m_Endpoint.Exchange();
    m_EventStart = Clock::Seconds();
}

void Peer::NoteEvent(uint8_t code)
{
    const double now = Clock::Seconds();
    if (const auto taken = ToMilliseconds(now - std::exchange(m_EventStart, now)); taken > m_Longest.LongestEvent)
    {
        m_Longest.LongestEvent = taken;
        m_Longest.LongestEventCode = code;
    }
}

Traffic Peer::Traffic() const
{
    auto traffic = m_Endpoint.Traffic();
    traffic.LongestDispatchGap = m_Longest.LongestDispatchGap;
    traffic.LongestEvent = m_Longest.LongestEvent;
    traffic.LongestEventCode = m_Longest.LongestEventCode;
    return traffic;
}

void Peer::ResetTraffic()
{
    m_Endpoint.ResetTraffic();
    m_Longest = {};
}
}
