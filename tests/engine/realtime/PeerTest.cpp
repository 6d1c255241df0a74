#include "engine/realtime/Ping.h"
#include "server/RoomServiceFixture.h"

using namespace Realtime;

using PeerTest = RoomServiceFixture;

TEST_F(PeerTest, TheServicesClockGoesOnAfterItsLastNumber)
{
    Clock::Hold();
    m_Settings.ClockStart = std::numeric_limits<uint32_t>::max() - ToMilliseconds(Clock::Seconds()) - 500;
    Start();
    auto& client = Connect("ann");
    EXPECT_EQ(client.Peer->ServerTime(), std::numeric_limits<uint32_t>::max() - 500);
    Clock::Advance(0.75);
    EXPECT_EQ(client.Peer->ServerTime(), 249u);

    client.Disconnect(); // a connection after the turn
    client.Connect();
    WaitFor([&] { return client.IsConnectedAndReady(); });
    EXPECT_EQ(client.Peer->ServerTime(), 249u);

    client.Peer->FetchServerTimestamp(); // an answer that is held up doesn't set it wrong
    client.Service();
    std::this_thread::sleep_for(50ms);
    Clock::Advance(1);
    client.Service();
    EXPECT_EQ(client.Peer->ServerTime(), 1249u);
}

TEST_F(PeerTest, MessagesSurviveABadNetwork)
{
    static constexpr int DELAY = 50; // milliseconds
    m_Settings.HasFaultyNetwork = true;
    Start();
    m_Service->SetFaults({.Loss = 0.1, .Delay = DELAY / 1000.0});

    auto& client = Enter("ann", "room");
    client.Peer->ResetTraffic();
    for (int32_t i = 0; i < 200; ++i)
        EXPECT_TRUE(client.OpRaiseEvent(1, {{0, i}}, true));
    WaitFor([&] { return client.m_Events.size() == 200; });
    for (int32_t i = 0; i < 200; ++i)
        EXPECT_EQ(client.m_Events.at(i).Parameters.Get<int32_t>(0, -1), i);
    const auto traffic = client.Peer->Traffic();
    EXPECT_EQ(traffic.MessagesOut, 200u);
    EXPECT_GE(traffic.MessagesIn, 200u);
    EXPECT_GT(traffic.BytesIn, 200u * sizeof(int32_t));

    EXPECT_GE(client.Peer->RoundTrip().Time, 2u * DELAY);
    WaitFor([&] {
        client.Peer->FetchServerTimestamp();
        return std::abs(static_cast<int32_t>(client.Peer->ServerTime() - m_Settings.Time())) < DELAY / 2;
    });
}

TEST_F(PeerTest, CommandsAreCountedByKindOnlyWhileThatIsWanted)
{
    Start();
    auto& client = Enter("ann", "room");
    const auto echo = [&] {
        client.m_Events.clear();
        client.OpRaiseEvent(1, {{0, std::string(3'000, 'x')}}, true); // three datagrams long
        for (const bool isReliable : {true, false, false})
            client.OpRaiseEvent(1, {}, isReliable);
        WaitFor([&] { return client.m_Events.size() == 4; });
        return client.Peer->Traffic();
    };
    EXPECT_EQ(echo().CommandsOut.Total(), 0u);

    client.Peer->SetTrafficStatsEnabled(true);
    const auto traffic = echo();
    EXPECT_EQ(traffic.CommandsOut.Unreliable, 2u);
    for (const auto& counts : {traffic.CommandsOut, traffic.CommandsIn}) // what is reliable may have been sent again
    {
        EXPECT_GE(counts.Fragments, 3u);
        EXPECT_GE(counts.Reliable, 1u);
        EXPECT_GE(counts.Control, 4u); // an acknowledgement for each of those
        EXPECT_GE(counts.Datagrams, 3u);
    }

    client.Peer->SetTrafficStatsEnabled(false);
    EXPECT_EQ(echo().CommandsIn.Total(), traffic.CommandsIn.Total());
}

TEST_F(PeerTest, UnreliableMessagesKeepComingWhenTheNetworkSlowsDown)
{
    m_Settings.HasFaultyNetwork = true;
    Start();
    auto& client = Enter("ann", "room");
    m_Service->SetFaults({.Delay = 0.4});
    for (const bool isReliable : {true, false})
    {
        ParrotPlugin::s_Operations = 0;
        for (int i = 0; i < 50; ++i)
            client.OpRaiseEvent(1, {}, isReliable);
        WaitFor([&] { return ParrotPlugin::s_Operations == 50 && client.m_Events.size() == 50; });
        client.m_Events.clear();
    }
}

TEST_F(PeerTest, AnotherThreadKeepsTheLinkGoing)
{
    Start();
    auto& client = Enter("ann", "room");
    std::jthread worker([peer = client.Peer](const std::stop_token& end) {
        while (!end.stop_requested())
            peer->SendOutgoingCommands();
    });

    ParrotPlugin::s_Operations = 0;
    client.OpRaiseEvent(1, {}, true);
    while (ParrotPlugin::s_Operations == 0) // the main thread is busy; else the test never ends
        std::this_thread::yield();

    for (int i = 0; i < 1000; ++i)
    {
        client.OpRaiseEvent(2, {{0, i}}, true);
        client.Service();
    }
    WaitFor([&] { return client.m_Events.size() == 1001; });
    EXPECT_EQ(client.m_Events.back().Parameters.Get<int32_t>(0), 999);
}

TEST_F(PeerTest, ALinkIsSilentOnlyWhileTheClientListens)
{
    m_Settings.HasFaultyNetwork = true;
    Start();
    auto& client = Enter("ann", "room");
    m_Service->SetFaults({.Loss = 1});
    std::this_thread::sleep_for(700ms);
    client.Service();
    EXPECT_LT(client.Peer->Silence(), 500u);
    WaitFor([&] { return client.Peer->Silence() > 500; });
    m_Service->SetFaults({});
    WaitFor([&] { return client.Peer->Silence() < 100; });
}

TEST_F(PeerTest, AfterALongStopALinkLastsOnlyIfTheServerAnswersSoon)
{
    static constexpr auto LIMIT = 2000ms;
    m_Settings.HasFaultyNetwork = true;
    Start();
    auto& client = m_Clients.emplace_back(*m_Service, "ann");
    client.Peer->SilenceLimit = LIMIT.count();
    client.Connect();
    WaitFor([&] { return client.IsConnectedAndReady(); });

    std::this_thread::sleep_for(LIMIT + 100ms);
    for (const auto end = std::chrono::steady_clock::now() + LIMIT / 2; std::chrono::steady_clock::now() < end;)
        RunFrame();
    EXPECT_TRUE(client.IsConnectedAndReady());

    m_Service->SetFaults({.Loss = 1});
    std::this_thread::sleep_for(LIMIT + 100ms);
    const auto back = std::chrono::steady_clock::now();
    WaitFor([&] { return client.State() == ClientState::Disconnected; });
    EXPECT_LT(std::chrono::steady_clock::now() - back, LIMIT);
}

TEST_F(PeerTest, PingsMeasureTheWayToEachRegion)
{
    static constexpr int DELAY = 30; // milliseconds
    m_Settings.HasFaultyNetwork = true;
    Start();
    m_Service->SetFaults({.Delay = DELAY / 1000.0});
    for (const auto& region : m_Service->Regions())
    {
        Ping ping(region.Server.substr(0, region.Server.find(':')), m_Service->EchoPort());
        EXPECT_FALSE(ping.IsDone());
        std::this_thread::sleep_for(400ms); // looking late makes it no longer
        ASSERT_TRUE(ping.IsDone());
        EXPECT_GE(ping.Milliseconds(), 2 * DELAY);
        EXPECT_LT(ping.Milliseconds(), 350);
    }

    UdpSocket echo(*Address::Parse("127.0.0.1:0"));
    Ping named("localhost", echo.OwnAddress().Port);
    WaitFor([&] {
        if (const auto ping = echo.Receive())
            echo.Send(ping->From, ping->Data);
        return named.IsDone();
    });

    m_Service->SetFaults({.Loss = 1});
    Ping lost(Host(2), m_Service->EchoPort());
    Ping nowhere("", 7);
    std::this_thread::sleep_for(20ms);
    EXPECT_FALSE(lost.IsDone());
    EXPECT_FALSE(nowhere.IsDone());
}
