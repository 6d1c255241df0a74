#include "net/client/GameServerFixture.h"

using namespace Realtime;

using GameServerRequestsTest = GameServerFixture;

TEST_F(GameServerRequestsTest, TheNearestRegionIsChosenOnceAllArePinged)
{
    EXPECT_FALSE(GameServerManager::HasRegions());
    Client().AddPingResult("us", 1);
    Manager().UpdateRegions(Notes());
    WaitFor(GameServerManager::HasRegions);
    double start = Time::Now;
    EXPECT_EQ(WaitForReports(1.0 / 60), Reports{"success"});
    EXPECT_GT(Time::Now - start, 0.9);
    EXPECT_EQ(Client().Region, "eu");
    EXPECT_EQ(Client().GetAveragePing("us"), -1); // it was silent

    Client().ClearPingResults("eu");
    start = Time::Now;
    Manager().GetRegionsPings([this] { Note("pinged"); }, 2);
    EXPECT_EQ(WaitForReports(1.0 / 60), Reports{"pinged"});
    EXPECT_GE(Client().GetAveragePing("eu"), 0);
    EXPECT_GT(Time::Now - start, 2.9);
}

TEST_F(GameServerRequestsTest, ThePlayersOwnRegionNeedsNoPings)
{
    Settings::SetCustomPhotonRegion(RegionToken::Usw);
    Manager().UpdateRegions(Notes());
    EXPECT_EQ(WaitForReports(), Reports{"success"});
    EXPECT_EQ(Client().Region, "usw");
    EXPECT_EQ(Client().GetAveragePing("eu"), -1);
    WaitFor([] { return Client().GetAveragePing("eu") >= 0; }, 1.0 / 60); // they are shown all the same
}

TEST_F(GameServerRequestsTest, AConnectionThatEndsDuringThePingsIsReported)
{
    Manager().UpdateRegions(Notes());
    WaitFor(GameServerManager::HasRegions);
    m_Service.reset();
    EXPECT_EQ(WaitForReports(), Reports{"ConnectionLost"});
}

TEST_F(GameServerRequestsTest, ACustomServerStandsInForTheRegions)
{
    Settings::SetCustomGameServerAddress(m_Service->Regions().front().Server);
    Client().Region.clear();
    Manager().GetRegions(Notes());
    EXPECT_EQ(std::exchange(m_Reports, {}), Reports{"failure"});
    Manager().JoinLobby({}, Notes());
    EXPECT_EQ(WaitForReports(), Reports{"success"});
    EXPECT_EQ(Client().State(), ClientState::JoinedLobby);
}

TEST_F(GameServerRequestsTest, OthersAreToldAtOnceWhenTheGameQuits)
{
    auto& bob = AddPlayer("bob", "den", GameServerManager::GetRoomOptions(MAYHEM, true));
    Request("join");
    EXPECT_EQ(WaitForReports(), Reports{"entered"});
    Frame::Quit();
    WaitFor([&] { return bob.m_Events.back().Code == EventCode::Leave; });
    EXPECT_EQ(m_Reports, Reports());
}

TEST_F(GameServerRequestsTest, ANewRequestSilencesTheOneBefore)
{
    Request("join");
    Request("create");
    EXPECT_EQ(WaitForReports(), Reports{"entered"});

    Manager().Disconnected.Add([this](DisconnectCause) { Note("left"); });
    Request("regions");
    Manager().Disconnect(Notes().OnDisconnect);
    EXPECT_EQ(m_Reports, Reports{"DisconnectedByClient"});
    RunFrames(3);
    EXPECT_EQ(m_Reports.size(), 1);
}

TEST_F(GameServerRequestsTest, EachCallbackMayBeginTheNextRequest)
{
    m_Service->SetFaults({{{ServerKind::MasterServer, OperationCode::JoinLobby, Fault::Kind::Drop}}});
    auto join = RoomNotes();
    join.OnRoomEnterFailed = [this](auto) {
        auto create = RoomNotes();
        create.OnRoomEntered = [this](auto&) {
            auto lobby = Notes();
            lobby.OnDisconnect = [this](auto) {
                Note("lobby lost");
                Request("regions");
                Manager().Disconnected.Add([this](DisconnectCause) { Note("left"); });
            };
            Manager().JoinLobby({}, lobby);
        };
        Manager().CreateRoom(MAYHEM, {}, {}, true, create, false);
    };
    Manager().JoinRoom("nowhere", join);
    EXPECT_EQ(WaitForReports(), Reports{"lobby lost"});
    EXPECT_EQ(WaitForReports(), Reports{"success"});
    m_Service.reset();
    EXPECT_EQ(WaitForReports(), Reports{"left"});
}
