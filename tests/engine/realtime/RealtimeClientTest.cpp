#include "server/RoomServiceFixture.h"

using namespace Realtime;

class RealtimeClientTest : public RoomServiceFixture
{
protected:
    RealtimeClientTest() { Start(); }
};

TEST_F(RealtimeClientTest, TheWayIntoARoomIsReportedStepByStep)
{
    auto& client = m_Clients.emplace_back(*m_Service, "ann");
    ASSERT_TRUE(client.ConnectToRegionMaster("eu"));
    EXPECT_EQ(client.State(), ClientState::ConnectingToNameServer);
    EXPECT_FALSE(client.Connect());
    EXPECT_EQ(client.TakeReports(), Reports());

    WaitFor([&] { return client.IsConnectedAndReady(); });
    EXPECT_EQ(client.Server(), ServerKind::MasterServer);
    EXPECT_EQ(client.TakeReports(),
              (Reports{"ConnectingToNameServer", "Connected", "answer 221", "Disconnected", "ConnectingToMasterServer",
                       "Connected", "answer 221", "ConnectedToMasterServer"}));

    ASSERT_TRUE(client.OpCreateRoom("", {.CustomRoomProperties = {{"m", "harbour"}}}));
    EXPECT_FALSE(client.OpJoinRoom("another"));
    EXPECT_FALSE(client.OpRaiseEvent(1, {}, true));
    WaitFor([&] { return client.m_Events.size() == 2; });
    EXPECT_EQ(client.TakeReports(), (Reports{"answer 227", "Disconnected", "Joining", "Connected", "answer 221",
                                             "room made", "answer 227 in a room", "Joined", "event 255", "event 253"}));
    EXPECT_EQ(client.CurrentRoom()->CustomProperties.Get<std::string>("m"), "harbour");
    EXPECT_FALSE(client.CurrentRoom()->Name.empty());

    ASSERT_TRUE(client.OpLeaveRoom());
    EXPECT_FALSE(client.IsConnectedAndReady());
    WaitFor([&] { return client.IsConnectedAndReady(); });
    EXPECT_EQ(client.TakeReports(), (Reports{"Disconnected in a room", "ConnectingToMasterServer", "Connected",
                                             "answer 221", "ConnectedToMasterServer"}));
    EXPECT_FALSE(client.CurrentRoom());
}

TEST_F(RealtimeClientTest, EachServiceReportsOneAnswerAtMost)
{
    auto& client = Connect("ann");
    client.OpFindFriends({"bob"});
    client.OpJoinLobby({});
    client.OpFindFriends({"eve"});
    Gather(client);

    client.Service();
    EXPECT_EQ(client.TakeReports(), (Reports{"answer 222"}));
    client.Service();
    EXPECT_EQ(client.TakeReports(), (Reports{"answer 229", "JoinedLobby"}));
    client.Service();
    EXPECT_EQ(client.TakeReports(), (Reports{"event 230", "answer 222"}));
}

TEST_F(RealtimeClientTest, ANewConnectionMakesTheEndOfTheOldOneNoNews)
{
    auto& client = Enter("ann", "room");
    client.Disconnect();
    EXPECT_EQ(client.State(), ClientState::Disconnecting);
    EXPECT_FALSE(client.IsConnectedAndReady());
    EXPECT_TRUE(client.CurrentRoom());
    ASSERT_TRUE(client.Connect());
    EXPECT_FALSE(client.CurrentRoom());
    WaitFor([&] { return client.IsConnectedAndReady(); });
    EXPECT_EQ(client.TakeReports(),
              (Reports{"ConnectingToMasterServer", "Connected", "answer 221", "ConnectedToMasterServer"}));

    client.Disconnect();
    EXPECT_EQ(client.TakeReports(), Reports());
    client.Service();
    EXPECT_EQ(client.TakeReports(), (Reports{"Disconnected", "Disconnected"})); // the link and the client
    EXPECT_EQ(client.DisconnectedCause(), DisconnectCause::DisconnectedByClient);
}

TEST_F(RealtimeClientTest, AnAbandonedConnectionDoesNotDisturbTheNext)
{
    auto& client = m_Clients.emplace_back(*m_Service, "ann");
    for (int i = 0; i < 5; ++i)
    {
        ASSERT_TRUE(client.Connect());
        client.Service();
        client.Disconnect();
    }
    ASSERT_TRUE(client.Connect());
    WaitFor([&] { return client.IsConnectedAndReady(); });
}

TEST_F(RealtimeClientTest, ARefusedEntryLeadsBackToTheMasterServer)
{
    auto& client = Connect("ann");
    for (const int32_t cause : {1, 2, 3})
        for (const auto operation : {OperationCode::Authenticate, OperationCode::CreateRoom})
        {
            m_Service->SetFaults({{{ServerKind::GameServer, operation, Fault::Kind::Refuse, cause}}});
            ASSERT_TRUE(client.OpCreateRoom("", {}));
            WaitFor([&] { return client.State() == ClientState::Joining; });
            WaitFor([&] { return client.State() != ClientState::Joining; });
            EXPECT_EQ(client.m_Answers.back().Code, operation);
            EXPECT_EQ(client.m_Answers.back().ReturnCode, 1);
            EXPECT_EQ(client.m_Answers.back().Parameters.Get<int32_t>(ParameterCode::Cause), cause);
            client.TakeReports();
            WaitFor([&] { return client.IsConnectedAndReady(); });
            EXPECT_EQ(client.TakeReports(), (Reports{"Connected", "answer 221", "ConnectedToMasterServer"}));
        }
}

TEST_F(RealtimeClientTest, ALostLinkEndsTheConnectionAtEveryStep)
{
    const std::tuple<ServerKind, OperationCode, DisconnectCause> steps[] = {
        {ServerKind::NameServer, OperationCode::Authenticate, DisconnectCause::ServerUnreachable},
        {ServerKind::MasterServer, OperationCode::Authenticate, DisconnectCause::ServerUnreachable},
        {ServerKind::MasterServer, OperationCode::JoinRoom, DisconnectCause::ConnectionLost},
        {ServerKind::GameServer, OperationCode::Authenticate, DisconnectCause::ServerUnreachable},
        {ServerKind::GameServer, OperationCode::JoinRoom, DisconnectCause::ServerUnreachable},
        {ServerKind::GameServer, OperationCode::SetPlayerProperties, DisconnectCause::ConnectionLost},
    };
    auto& client = m_Clients.emplace_back(*m_Service, "ann");
    for (const auto& [server, operation, cause] : steps)
    {
        m_Service->SetFaults({{{server, operation, Fault::Kind::Drop}}});
        ASSERT_TRUE(client.ConnectToRegionMaster("eu"));
        WaitFor([&] {
            client.OpJoinOrCreateRoom("room", {});
            if (client.State() == ClientState::Joined)
                client.OpSetPlayerProperties({});
            return client.State() == ClientState::Disconnected;
        });
        EXPECT_EQ(client.DisconnectedCause(), cause) << EnumName(server) << " " << EnumName(operation);
        EXPECT_EQ(client.m_Reports.back(), "Disconnected");
        EXPECT_FALSE(client.CurrentRoom());
    }
}

TEST_F(RealtimeClientTest, NobodyAnswersAtAWrongAddress)
{
    auto& client = m_Clients.emplace_back(*m_Service, "ann");
    client.Peer->SilenceLimit = 200;
    client.MasterServerAddress = "nowhere";
    EXPECT_FALSE(client.Connect());
    EXPECT_FALSE(client.ConnectToRegionMaster(""));
    const std::string noName(100, 'x');
    for (const auto& host : {Host(9), noName})
    {
        client.MasterServerAddress = host + ":1";
        EXPECT_TRUE(client.Connect());
        WaitFor([&] { return client.State() == ClientState::Disconnected; });
        EXPECT_EQ(client.DisconnectedCause(), DisconnectCause::ServerUnreachable);
    }
}

TEST_F(RealtimeClientTest, AnswersOutOfTurnLeadNowhere)
{
    auto& waiting = Connect("ann");
    waiting.Overhear(OperationCode::JoinRoom);
    EXPECT_EQ(waiting.State(), ClientState::ConnectedToMasterServer);

    auto& playing = Enter("bob", "room");
    for (const uint8_t operation : {OperationCode::JoinLobby, OperationCode::JoinRoom, OperationCode::CreateRoom})
        playing.Overhear(operation);
    EXPECT_TRUE(playing.OpRaiseEvent(1, {}, true));
    WaitFor([&] { return !playing.m_Events.empty(); });
}
