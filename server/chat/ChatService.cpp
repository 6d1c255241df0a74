#include "server/chat/ChatService.h"

#include "engine/base/Log.h"
#include "engine/realtime/UdpSocket.h"

using namespace Chat;
using Realtime::Arrival;
using Realtime::LinkId;

static constexpr std::size_t MOST_CLIENTS = 256;
static constexpr std::chrono::milliseconds PATIENCE{20}; // with a silent network

ChatService::ChatService(ChatServiceSettings settings)
    : m_Settings(std::move(settings))
    , m_Endpoint(MOST_CLIENTS, Realtime::Address::Parse("127.0.0.1:" + std::to_string(m_Settings.Port)).value())
    , m_Hub([this](const std::string& user, const Packet& packet) { packet.Send(m_Endpoint, m_Links.at(user)); })
    , m_Thread([this](const std::stop_token& end) { Run(end); })
{
}

void ChatService::Run(const std::stop_token& end)
{
    const std::array sockets{m_Endpoint.Handle()};
    for (; !end.stop_requested(); Realtime::AwaitDatagram(sockets, PATIENCE))
    {
        m_Endpoint.Exchange();
        while (const auto arrival = m_Endpoint.Next())
            Guard(nullptr, [&] { Take(*arrival); });
        while (m_IsDown && !m_Users.empty())
            Drop(m_Users.begin()->first);
        for (const auto link : m_Strangers.TakeLate(m_Settings.Patience))
            Drop(link);
        m_Endpoint.Exchange();
    }
}

void ChatService::Take(const Arrival& arrival)
{
    if (arrival.What == Arrival::Kind::Closed || m_IsDown)
        return Drop(arrival.Link);
    if (arrival.What == Arrival::Kind::Opened)
        m_Strangers.Add(arrival.Link);
    const auto packet = arrival.What == Arrival::Kind::Message ? Packet::Read(arrival) : std::nullopt;
    if (!packet)
        return;
    const auto user = m_Users.find(arrival.Link);
    if (user == m_Users.end())
        return Authenticate(arrival.Link, *packet);
    if (packet->What == Code::Private && m_Hub.HasTaken(user->second, *packet))
        return;
    if (packet->What == Code::Private && packet->IsHooked && m_Settings.Hook)
        Guard(nullptr, [&] { m_Settings.Hook(user->second, packet->User, packet->Text.value_or("")); });
    if (packet->What == Code::Subscribe && m_Settings.Admits && !m_Settings.Admits(user->second, packet->Channel))
    {
        Packet{.What = Code::Subscribe, .Channel = packet->Channel, .Text = "The channel is for others"}.Send(
            m_Endpoint, arrival.Link);
        return;
    }
    m_Hub.Take(user->second, *packet);
}

void ChatService::Authenticate(LinkId link, const Packet& packet)
{
    if (packet.What != Code::Authenticate || !m_Settings.Authenticate(packet.User, packet.Properties))
    {
        Packet{.What = Code::Error, .Text = "The user isn't who he says"}.Send(m_Endpoint, link);
        return Drop(link);
    }
    if (m_Links.contains(packet.User)) // the later login holds
    {
        Packet{Code::Displaced}.Send(m_Endpoint, m_Links.at(packet.User));
        Drop(m_Links.at(packet.User));
    }
    m_Links[packet.User] = link;
    m_Users[link] = packet.User;
    m_Strangers.Remove(link);
    Packet{Code::Authenticate}.Send(m_Endpoint, link);
    m_Hub.Enter(packet.User, packet);
}

void ChatService::Drop(LinkId link)
{
    m_Strangers.Remove(link);
    if (const auto user = m_Users.extract(link))
    {
        m_Hub.Leave(user.mapped());
        m_Links.erase(user.mapped());
    }
    m_Endpoint.Close(link);
}
