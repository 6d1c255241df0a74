#include "engine/realtime/Endpoint.h"

#include "engine/base/Clock.h"
#include "engine/base/Errors.h"
#include "engine/realtime/CommandCounter.h"

#include <enet/enet.h>
#include <enet/time.h>

using namespace std::chrono;

namespace Realtime
{
static constexpr std::size_t LARGEST_MESSAGE = 256 << 10; // bytes
static constexpr uint32_t FAREWELL_LIMIT = 1000;          // milliseconds for the last messages of a closed link
static constexpr uint32_t FAREWELL = 1;                   // comes with the end of a link that hasn't just broken
static constexpr int PLACE_BITS = 16;                     // of a link's name, which say its place in the host

static constexpr milliseconds PAUSE{5};       // between exchanges that nobody is in a hurry for
static constexpr uint32_t LONGEST_WAIT = 400; // milliseconds for an acknowledgement, unless the link is as slow
static constexpr uint32_t LONGEST_LOOK = 100; // milliseconds between exchanges that count as silence

// Messages that may be lost don't wait for those that may not.
enum Channel : uint8_t
{
    RELIABLE,
    UNRELIABLE,
    CHANNEL_COUNT
};

void Arrival::Free::operator()(ENetPacket* packet) const
{
    enet_packet_destroy(packet);
}

std::span<const uint8_t> Arrival::Data() const
{
    return {Packet->data, Packet->dataLength};
}

static uint32_t MillisecondsSince(steady_clock::time_point start)
{
    return static_cast<uint32_t>(duration_cast<milliseconds>(steady_clock::now() - start).count());
}

static ENetHost* CreateHost(std::size_t mostLinks, const std::optional<Address>& address)
{
    static const int error = enet_initialize();
    const ENetAddress place = address ? ENetAddress{address->Host, address->Port} : ENetAddress{};
    ENetHost* host = error ? nullptr : enet_host_create(address ? &place : nullptr, mostLinks, CHANNEL_COUNT, 0, 0);
    if (!host)
        throw InvalidOperation("No socket can be opened at " + (address ? address->ToText() : "any address"));
    host->maximumPacketSize = LARGEST_MESSAGE;
    return host;
}

Endpoint::Endpoint(std::size_t mostLinks, const std::optional<Address>& address)
    : m_TakesLinks(address)
    , m_Host(CreateHost(mostLinks, address))
{
    ResetTraffic();
}

Endpoint::~Endpoint()
{
    m_Arrivals.clear();
    for (std::size_t i = 0; i < m_Host->peerCount; ++i)
        enet_peer_disconnect_now(&m_Host->peers[i], 0);
    enet_host_destroy(m_Host);
}

Address Endpoint::OwnAddress() const
{
    return {m_Host->address.host, m_Host->address.port};
}

int Endpoint::Handle() const
{
    return m_Host->socket;
}

/// Connects in the first free place from the one given on.
static ENetPeer* ConnectFrom(std::size_t first, ENetHost& host, const ENetAddress& address)
{
    host.peers += first;
    host.peerCount -= first;
    ENetPeer* peer = enet_host_connect(&host, &address, CHANNEL_COUNT, 0);
    host.peers -= first;
    host.peerCount += first;
    return peer;
}

LinkId Endpoint::Open(const Address& address, uint32_t silenceLimit)
{
    const std::lock_guard lock(m_Mutex);
    const ENetAddress server{address.Host, address.Port};
    // The places take turns: what is still under way to an ended link would end the next one in its place.
    ENetPeer* peer = ConnectFrom(m_LastLink % m_Host->peerCount, *m_Host, server);
    if (!peer)
        peer = ConnectFrom(0, *m_Host, server);
    if (!peer)
        return LinkId::None;
    enet_peer_timeout(peer, 0, silenceLimit, silenceLimit);
    return Name(peer);
}

void Endpoint::Close(LinkId link, bool saysFarewell)
{
    const std::lock_guard lock(m_Mutex);
    ENetPeer* peer = Find(link);
    if (!peer)
        return;
    peer->data = nullptr;
    std::erase_if(m_Arrivals, [link](const Arrival& each) { return each.Link == link; });
    enet_peer_timeout(peer, 0, FAREWELL_LIMIT, FAREWELL_LIMIT);
    // The server can't be told before the link is open; Take ends it then.
    if (peer->state != ENET_PEER_STATE_CONNECTING)
        enet_peer_disconnect_later(peer, saysFarewell ? FAREWELL : 0);
}

bool Endpoint::Send(LinkId link, std::span<const uint8_t> message, bool isReliable)
{
    const std::lock_guard lock(m_Mutex);
    ENetPeer* peer = Find(link);
    if (!peer)
        return false;
    const auto flags = isReliable ? ENET_PACKET_FLAG_RELIABLE : ENET_PACKET_FLAG_UNRELIABLE_FRAGMENT;
    ENetPacket* packet = enet_packet_create(message.data(), message.size(), flags);
    if (enet_peer_send(peer, isReliable ? RELIABLE : UNRELIABLE, packet) != 0)
    {
        enet_packet_destroy(packet);
        return false;
    }
    ++m_Traffic.MessagesOut;
    return true;
}

/// Lets a link send again soon what hasn't arrived. The network would wait twice as long each time, and after an outage
/// of some seconds as long again before anything reliable goes on.
static void LimitWaits(ENetPeer& peer)
{
    const uint32_t longest = std::max(LONGEST_WAIT, 2 * peer.roundTripTime);
    auto& waiting = peer.sentReliableCommands;
    for (auto* node = enet_list_begin(&waiting); node != enet_list_end(&waiting); node = enet_list_next(node))
    {
        auto& command = *reinterpret_cast<ENetOutgoingCommand*>(node);
        command.roundTripTimeout = std::min(command.roundTripTimeout, longest);
        if (const auto due = command.sentTime + command.roundTripTimeout;
            static_cast<int32_t>(due - peer.nextTimeout) < 0)
            peer.nextTimeout = due;
    }
}

/// Asks whether the other side is still there, after a stop in which it may have given up the link. It has a quarter of
/// the usual time to answer, since somebody may be waiting before a still picture.
static void CallAfterStop(ENetPeer& peer)
{
    if (peer.state != ENET_PEER_STATE_CONNECTED)
        return;
    enet_peer_ping(&peer);
    peer.earliestTimeout = enet_time_get() - peer.timeoutMaximum / 4 * 3;
}

/// The library would go by the clock on the wall: whoever set that would lose his links. This one also counts the time
/// for which a phone sleeps.
static void SetTime()
{
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    enet_time_set(static_cast<uint32_t>(time.tv_sec * 1000 + time.tv_nsec / 1'000'000));
}

void Endpoint::Exchange()
{
    const std::lock_guard lock(m_Mutex);
    SetTime();
    const uint32_t now = enet_time_get(); // at times a millisecond less than before
    const uint32_t absence = ENET_TIME_DIFFERENCE(now, m_Host->serviceTime);
    const double seconds = Clock::Seconds();
    const auto received = m_Host->totalReceivedPackets;
    for (ENetPeer& peer : std::span(m_Host->peers, m_Host->peerCount))
    {
        LimitWaits(peer);
        if (absence > peer.timeoutMaximum)
            CallAfterStop(peer);
    }
    ENetEvent event;
    // Only the first call reads the socket, so that a flood can't hold up the caller.
    for (int result = enet_host_service(m_Host, &event, 0); result > 0; result = enet_host_check_events(m_Host, &event))
        Take(event, seconds);

    m_Silence += std::min(absence, LONGEST_LOOK);
    if (m_Host->totalReceivedPackets != received)
    {
        m_LastReceive = steady_clock::now();
        m_Silence = 0;
    }
    m_Traffic.LongestSendGap = std::max(m_Traffic.LongestSendGap, MillisecondsSince(m_LastExchange));
    m_LastExchange = steady_clock::now();
}

void Endpoint::ExchangeIfDue()
{
    if (steady_clock::now() - m_LastExchange.load() >= PAUSE)
        Exchange();
}

std::optional<Arrival> Endpoint::Next()
{
    const std::lock_guard lock(m_Mutex);
    if (m_Arrivals.empty())
        return std::nullopt;
    std::optional arrival = std::move(m_Arrivals.front());
    m_Arrivals.pop_front();
    return arrival;
}

uint32_t Endpoint::Silence() const
{
    const std::lock_guard lock(m_Mutex);
    return m_Silence;
}

RoundTrip Endpoint::RoundTrip(LinkId link) const
{
    const std::lock_guard lock(m_Mutex);
    const ENetPeer* peer = Find(link);
    return peer ? Realtime::RoundTrip{peer->roundTripTime, peer->roundTripTimeVariance} : Realtime::RoundTrip{};
}

LinkDetails Endpoint::Details(LinkId link) const
{
    const std::lock_guard lock(m_Mutex);
    ENetPeer* peer = Find(link);
    if (!peer)
        return {};
    return {.State = peer->state == ENET_PEER_STATE_CONNECTED ? LinkState::Connected : LinkState::Connecting,
            .Number = peer->outgoingPeerID,
            .ChannelCount = static_cast<uint32_t>(peer->channelCount),
            .LargestDatagram = peer->mtu,
            .CommandsPerDatagram = ENET_PROTOCOL_MAXIMUM_PACKET_COMMANDS,
            .PingInterval = peer->pingInterval,
            .WindowSize = peer->windowSize,
            .BytesInTransit = peer->reliableDataInTransit,
            .QueuedIn = static_cast<uint32_t>(std::ranges::count(m_Arrivals, link, &Arrival::Link)),
            .QueuedOut = static_cast<uint32_t>(enet_list_size(&peer->outgoingCommands)),
            .Resent = peer->packetsLost,
            .HasChecksum = m_Host->checksum != nullptr};
}

Traffic Endpoint::Traffic() const
{
    const std::lock_guard lock(m_Mutex);
    auto traffic = m_Traffic;
    traffic.Elapsed = MillisecondsSince(m_TrafficStart);
    traffic.SinceLastReceive = MillisecondsSince(m_LastReceive);
    traffic.DatagramsOut = m_Host->totalSentPackets;
    traffic.DatagramsIn = m_Host->totalReceivedPackets;
    traffic.BytesOut = m_Host->totalSentData;
    traffic.BytesIn = m_Host->totalReceivedData;
    return traffic;
}

void Endpoint::ResetTraffic()
{
    const std::lock_guard lock(m_Mutex);
    m_Traffic = {};
    m_TrafficStart = m_LastReceive = m_LastExchange = steady_clock::now();
    m_Host->totalSentPackets = m_Host->totalReceivedPackets = 0;
    m_Host->totalSentData = m_Host->totalReceivedData = 0;
}

bool Endpoint::CountsCommands() const
{
    const std::lock_guard lock(m_Mutex);
    return CommandCounter::IsAttached(*m_Host);
}

void Endpoint::SetCountsCommands(bool isCounting)
{
    const std::lock_guard lock(m_Mutex);
    isCounting ? CommandCounter::Attach(*m_Host, m_Traffic) : CommandCounter::Detach(*m_Host);
}

static LinkId NameOf(const ENetPeer* peer)
{
    return static_cast<LinkId>(reinterpret_cast<uint64_t>(peer->data));
}

ENetPeer* Endpoint::Find(LinkId link) const
{
    ENetPeer& peer = m_Host->peers[static_cast<uint64_t>(link) % (1 << PLACE_BITS)];
    return link != LinkId::None && NameOf(&peer) == link ? &peer : nullptr;
}

LinkId Endpoint::Name(ENetPeer* peer)
{
    const uint64_t name = ++m_LastLink << PLACE_BITS | static_cast<uint64_t>(peer - m_Host->peers);
    peer->data = reinterpret_cast<void*>(name);
    return LinkId{name};
}

void Endpoint::Take(const ENetEvent& event, double seconds)
{
    if (event.type == ENET_EVENT_TYPE_CONNECT && NameOf(event.peer) == LinkId::None)
    {
        if (!m_TakesLinks)
            return enet_peer_disconnect_now(event.peer, 0);
        Name(event.peer);
        enet_peer_timeout(event.peer, 0, SILENCE_LIMIT, SILENCE_LIMIT);
    }

    Arrival arrival{Arrival::Kind::Message, NameOf(event.peer), seconds, {}};
    arrival.Packet.reset(event.packet);
    switch (event.type)
    {
    case ENET_EVENT_TYPE_CONNECT:
        arrival.What = Arrival::Kind::Opened;
        // Else messages are thrown away whenever the time that they take varies.
        enet_peer_throttle_configure(event.peer, ENET_PEER_PACKET_THROTTLE_INTERVAL, ENET_PEER_PACKET_THROTTLE_SCALE,
                                     0);
        break;
    case ENET_EVENT_TYPE_DISCONNECT:
        arrival.What = Arrival::Kind::Closed;
        arrival.IsFarewell = event.data == FAREWELL;
        event.peer->data = nullptr;
        break;
    default:
        ++m_Traffic.MessagesIn;
        break;
    }
    if (arrival.Link != LinkId::None)
        m_Arrivals.push_back(std::move(arrival));
}
}
