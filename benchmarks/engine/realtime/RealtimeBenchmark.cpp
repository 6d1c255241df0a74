/*
 * Measures how long RealtimeClient needs to take in 1,000 events, beside bare ENet doing so with
 * the same datagrams. In both benchmarks EventSource plays the server on the same thread: Accept
 * steps client and endpoint by turns until they are connected, and SendEvents, with the timer
 * paused, sends the events over the loopback. The timed part then has to fetch all of them in one
 * go.
 */
#include "Comparison.h"
#include "engine/realtime/RealtimeClient.h"

#include <enet/enet.h>

using namespace Realtime;

static constexpr int EVENT_COUNT = 1'000;

/// A server that sends its one client events as small as most are.
class EventSource
{
public:
    std::string Address() const { return m_Endpoint.OwnAddress().ToText(); }

    /// Waits until the client has connected, which it does in the step given.
    template <class Step> void Accept(Step step)
    {
        std::optional<Arrival> arrival;
        for (; !arrival; arrival = m_Endpoint.Next())
        {
            step();
            m_Endpoint.Exchange();
        }
        m_Link = arrival->Link;
    }

    /// Sends so many events that all lie in the client's socket afterwards.
    void SendEvents()
    {
        // Eight bytes under key 0, serialized once; the handler in ServiceClient looks for this
        // size under this key.
        static const auto event = Message{MessageKind::Event, 44, 0, {{0, Bytes(8)}}}.ToBytes();
        m_Endpoint.Exchange();
        for (int i = 0; i < EVENT_COUNT; ++i)
            m_Endpoint.Send(m_Link, event, true);
        m_Endpoint.Exchange();
    }

private:
    // Port 0 lets the system choose a free one, which Address then reports to the client.
    Endpoint m_Endpoint{1, Realtime::Address::Parse("127.0.0.1:0")};
    LinkId m_Link = LinkId::None;
};

static void ServiceClient(benchmark::State& state)
{
    EventSource source;
    RealtimeClient client;
    client.MasterServerAddress = source.Address();
    client.Connect();
    source.Accept([&] { client.Service(); });

    int count = 0;
    client.OnEvent.Add([&](const EventData& event) { count += event.Parameters.Find<Bytes>(0)->size() == 8; });
    for (auto _ : state)
    {
        state.PauseTiming();
        source.SendEvents();
        count = 0;
        state.ResumeTiming();
        client.Service();
        // A shortfall ends the run with an error, since the time for fewer events would not
        // compare.
        if (count != EVENT_COUNT)
            return state.SkipWithError("Not all events came at once");
    }
}

/// What the same datagrams cost the network library alone.
static void ServiceLibrary(benchmark::State& state)
{
    EventSource source;
    const auto place = Address::Parse(source.Address());
    const ENetAddress address{place->Host, place->Port};
    // A host without an address of its own, for one peer and two channels, with no limit on
    // bandwidth.
    ENetHost* host = enet_host_create(nullptr, 1, 2, 0, 0);
    enet_host_connect(host, &address, 2, 0);
    ENetEvent event;
    source.Accept([&] { enet_host_service(host, &event, 0); });

    for (auto _ : state)
    {
        state.PauseTiming();
        source.SendEvents();
        int count = 0;
        state.ResumeTiming();
        while (enet_host_service(host, &event, 0) > 0)
            if (event.type == ENET_EVENT_TYPE_RECEIVE)
            {
                ++count;
                // ENet hands a received packet over to the caller, who must free it.
                enet_packet_destroy(event.packet);
            }
        if (count != EVENT_COUNT)
            return state.SkipWithError("Not all events came at once");
    }
    enet_host_destroy(host);
}

static const Comparison SERVICE("servicing 1,000 events that have come", 2, ServiceClient, ServiceLibrary);
