#pragma once

#include "engine/realtime/AddressLookup.h"
#include "engine/realtime/Endpoint.h"
#include "engine/realtime/Message.h"

namespace Realtime
{
/// The link to the server that the client is on, with its speed, its traffic and the service's clock.
class Peer
{
public:
    Peer() : m_Endpoint(MOST_LINKS) {}

    /// The service's time in milliseconds; it goes on from 0 after the last of 32 bits.
    uint32_t ServerTime() const;

    /// Asks for the service's time, to set its clock anew.
    void FetchServerTimestamp();

    /// How long a message and its acknowledgement take, in milliseconds.
    Realtime::RoundTrip RoundTrip() const { return m_Endpoint.RoundTrip(m_Link); }

    /// The milliseconds for which nothing has come, though the client has looked.
    uint32_t Silence() const { return m_Endpoint.Silence(); }

    /// How the link stands.
    LinkDetails Details() const { return m_Endpoint.Details(m_Link); }

    /// Sends what waits to be sent and keeps the link alive. Any thread may call it, also in a loop without a pause.
    void SendOutgoingCommands() { m_Endpoint.ExchangeIfDue(); }

    /// What has gone over the link since the last reset.
    Realtime::Traffic Traffic() const;
    void ResetTraffic();

    /// Whether those figures are complete, which takes some time for every datagram; at first they aren't.
    bool TrafficStatsEnabled() const { return m_Endpoint.CountsCommands(); }
    void SetTrafficStatsEnabled(bool isEnabled) { m_Endpoint.SetCountsCommands(isEnabled); }

    uint32_t SilenceLimit = Endpoint::SILENCE_LIMIT; ///< milliseconds after which a silent server counts as lost

private:
    friend class RealtimeClient;
    friend class ServerConnection;

    static constexpr std::size_t MOST_LINKS = 8; // the present one, and others that are still closing

    /// What has come from the server: a message, or that the link has opened or closed.
    struct News
    {
        Arrival::Kind What;
        Realtime::Message Message;
    };

    bool Connect(const std::string& address);
    void Close(bool saysFarewell = true);
    bool Send(const Message& message, bool isReliable = true);
    std::optional<News> Next();
    bool OpenLink();
    void SetClock(const Message& answer, double seconds);

    /// Sends and receives at the start of a service call, and sends at its end what the handlers have asked for.
    void BeginService();
    void EndService() { m_Endpoint.Exchange(); }

    /// Notes the end of an event that has been handled.
    void NoteEvent(uint8_t code);

    Endpoint m_Endpoint;
    std::optional<AddressLookup> m_Lookup; // while the server's address isn't known
    LinkId m_Link = LinkId::None;
    uint32_t m_ClockOffset = 0;  // of the service's clock from the engine's
    uint32_t m_ShortestTrip = 0; // of a question for the time and its answer, in milliseconds
    Realtime::Traffic m_Longest; // only what Service takes
    double m_ServiceStart = 0;
    double m_EventStart = 0;
};
}
