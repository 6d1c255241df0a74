#include "server/RoomServiceFixture.h"

using namespace Realtime;

class RoomTest : public RoomServiceFixture
{
protected:
    RoomTest() { Start(); }
};

TEST_F(RoomTest, WithoutARoomObjectTheClientGoesOnJoining)
{
    auto& client = Connect("ann");
    client.m_MakesRooms = false;
    client.OpJoinOrCreateRoom("room", {});
    WaitFor([&] { return !client.m_Events.empty(); });
    EXPECT_EQ(client.State(), ClientState::Joining);
    EXPECT_FALSE(client.CurrentRoom());
    client.Disconnect();
    client.m_MakesRooms = true;
    client.Connect();
    WaitFor([&] { return client.IsConnectedAndReady(); });
    EXPECT_TRUE(client.OpJoinRoom("room"));
}

TEST_F(RoomTest, PlayerPropertiesGoAlongIntoEveryRoom)
{
    auto& bob = Enter("bob", "room");
    auto& ann = m_Clients.emplace_back(*m_Service, "ann");
    EXPECT_TRUE(ann.OpSetPlayerProperties({{"pi", "7"}, {"tw", "rifle"}}));
    ann.Connect();
    WaitFor([&] { return ann.IsConnectedAndReady(); });
    EXPECT_TRUE(ann.OpSetPlayerProperties({{"tw", {}}, {"st", 1}}));
    ann.Disconnect();
    ann.Connect();
    WaitFor([&] { return ann.OpJoinRoom("room"); });
    WaitFor([&] { return ann.CurrentRoom() && bob.CurrentRoom()->Players.size() == 2; });

    const auto& seen = bob.CurrentRoom()->Players.at(ann.LocalPlayer.ActorNumber);
    EXPECT_EQ(seen.NickName, "ann");
    EXPECT_EQ(seen.UserId, "ann");
    EXPECT_EQ(seen.CustomProperties, (Properties{{"pi", "7"}, {"st", 1}}));
    EXPECT_TRUE(ann.OpSetPlayerProperties({{"pi", {}}}));
    WaitFor([&] { return seen.CustomProperties == Properties{{"st", 1}}; });
}

TEST_F(RoomTest, AnErrorInAHandlerLosesNoOtherEvent)
{
    auto& client = Enter("ann", "room");
    client.OnEvent.Add([](const EventData& event) {
        if (event.Code == 3)
            throw InvalidOperation("a handler that fails");
    });
    for (uint8_t code = 1; code <= 4; ++code)
        client.OpRaiseEvent(code, {{0, Bytes{code}}}, true);
    Gather(client);

    EXPECT_THROW(client.Service(), InvalidOperation);
    EXPECT_EQ(client.TakeReports(), (Reports{"event 2", "event 3"}));
    client.Service();
    EXPECT_EQ(client.TakeReports(), (Reports{"event 4", "event 5"}));
    EXPECT_EQ(client.m_Events.back().Parameters.Get<Bytes>(0), Bytes{4});
}

TEST_F(RoomTest, AHandlerMayLeaveTheServer)
{
    auto& client = Enter("ann", "room");
    client.OnEvent.Add([&](const EventData&) {
        client.Disconnect();
        client.Connect();
    });
    for (uint8_t code = 1; code <= 4; ++code)
        client.OpRaiseEvent(code, {}, true);
    Gather(client);
    client.Service();
    EXPECT_EQ(client.TakeReports(), (Reports{"event 2", "ConnectingToMasterServer"}));
    WaitFor([&] { return client.IsConnectedAndReady(); });
}

TEST_F(RoomTest, TheRoomKnowsWhatAnEventSaysBeforeTheGameHears)
{
    auto& ann = Enter("ann", "room");
    std::vector<std::string> seen;
    ann.OnEvent.Add([&](const EventData& event) {
        const auto& room = *ann.CurrentRoom();
        seen.push_back(Format("{0}: {1} players, {2}", int{event.Code}, room.PlayerCount,
                              room.Players.rbegin()->second.CustomProperties.Get<std::string>("tw")));
    });
    auto& bob = Enter("bob", "room");
    bob.OpSetPlayerProperties({{"tw", "rifle"}});
    WaitFor([&] { return seen.size() == 2; });
    bob.Disconnect();
    WaitFor([&] { return seen.size() == 3; });
    EXPECT_EQ(seen, (Reports{"255: 2 players, ", "253: 2 players, rifle", "254: 1 players, "}));
}
