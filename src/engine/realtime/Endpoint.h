#pragma once

#include "engine/realtime/Address.h"
#include "engine/realtime/Traffic.h"

#include <atomic>
#include <chrono>
#include <deque>
#include <memory>
#include <mutex>
#include <span>

struct _ENetEvent;
struct _ENetHost;
struct _ENetPacket;
struct _ENetPeer;

namespace Realtime
{
/// Names a link between two endpoints; no other link of the endpoint ever has the same name.
enum class LinkId : uint64_t
{
    None
};

/// What has come over a link.
struct Arrival
{
    enum class Kind
    {
        Opened,
        Closed, ///< by the other side, or because that was silent for too long
        Message
    };

    struct Free
    {
        void operator()(_ENetPacket* packet) const;
    };

    /// The bytes of a message.
    std::span<const uint8_t> Data() const;

    Kind What;
    LinkId Link;
    double Seconds; ///< when it came, on the engine's clock
    std::unique_ptr<_ENetPacket, Free> Packet;
    bool IsFarewell = false; ///< the other side has closed the link by a call of Close
};

/// How long a message and its acknowledgement take on a link, in milliseconds.
struct RoundTrip
{
    uint32_t Time = 0;
    uint32_t Variance = 0;
};

/// One end of links over UDP. Messages arrive whole, the reliable ones all and in their order, the others at once or
/// never. Any thread may use it at any time.
class Endpoint
{
public:
    static constexpr uint32_t SILENCE_LIMIT = 10'000; ///< milliseconds after which a silent link counts as closed

    /// Makes room for so many links. Others can open them to the address; without one, only this side can.
    explicit Endpoint(std::size_t mostLinks, const std::optional<Address>& address = std::nullopt);

    /// Closes all links.
    ~Endpoint();
    Endpoint(const Endpoint&) = delete;
    Endpoint& operator=(const Endpoint&) = delete;

    /// Where others reach this endpoint.
    Address OwnAddress() const;

    /// The system's handle of its socket.
    int Handle() const;

    /// Begins to open a link; none when there is no room for one.
    LinkId Open(const Address& address, uint32_t silenceLimit = SILENCE_LIMIT);

    /// Ends a link once all that was sent has arrived; nothing more comes from it. Without a farewell, the other side
    /// takes it for lost.
    void Close(LinkId link, bool saysFarewell = true);

    /// Queues a message; false when there is no such link.
    bool Send(LinkId link, std::span<const uint8_t> message, bool isReliable);

    /// Sends what is queued and takes in what has come.
    void Exchange();

    /// Does the same unless it was done just now, so that a thread that only ever calls this hinders no other.
    void ExchangeIfDue();

    /// What came next, or none.
    std::optional<Arrival> Next();

    /// The milliseconds for which nothing has come, over whatever link. Those in which nobody looked hardly count: a
    /// program that was stopped hasn't lost its links by that.
    uint32_t Silence() const;

    /// How fast a link is; zeros when there is no such link.
    Realtime::RoundTrip RoundTrip(LinkId link) const;

    /// How a link stands.
    LinkDetails Details(LinkId link) const;

    /// What has gone over all links since the last reset.
    Realtime::Traffic Traffic() const;
    void ResetTraffic();

    /// Whether that has the commands too, for which every datagram must be read; at first it hasn't.
    bool CountsCommands() const;
    void SetCountsCommands(bool isCounting);

private:
    using Moment = std::chrono::steady_clock::time_point; // the network keeps the real time

    _ENetPeer* Find(LinkId link) const;
    LinkId Name(_ENetPeer* peer);
    void Take(const _ENetEvent& event, double seconds);

    const bool m_TakesLinks; // that others open
    _ENetHost* m_Host;
    std::deque<Arrival> m_Arrivals;
    uint64_t m_LastLink = 0;
    uint32_t m_Silence = 0;
    Realtime::Traffic m_Traffic;
    Moment m_TrafficStart;
    Moment m_LastReceive;
    std::atomic<Moment> m_LastExchange;
    mutable std::mutex m_Mutex;
};
}
