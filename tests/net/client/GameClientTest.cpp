#include "net/client/GameServerFixture.h"

using namespace Realtime;

/// Writes down which events reach it.
class HearingRoom : public QuietRoom
{
public:
    using QuietRoom::QuietRoom;

    void OnEvent(const EventData& event) override { m_Codes.push_back(event.Code); }

    std::vector<int> m_Codes;
};

using GameClientTest = GameServerFixture;

TEST_F(GameClientTest, TheRegionWithTheShortestLatestPingsIsChosen)
{
    Manager().GetRegions(Notes());
    EXPECT_EQ(WaitForReports(), Reports{"success"});
    const std::tuple<std::vector<int>, std::vector<int>, std::string> cases[] = {
        {{}, {}, "us"}, // listed first
        {{}, {500}, "eu"},
        {{50}, {49, 52}, "us"},
        {{1, 20, 30, 100}, {49}, "eu"}, // only three count
    };
    for (const auto& [us, eu, expected] : cases)
    {
        Client().ClearPingResults("us");
        Client().ClearPingResults("eu");
        for (const int ping : us)
            Client().AddPingResult("us", ping);
        for (const int ping : eu)
            Client().AddPingResult("eu", ping);
        Client().UpdateRegion();
        EXPECT_EQ(Client().Region, expected) << Client().GetAveragePing("us") << " " << Client().GetAveragePing("eu");
    }
}

TEST_F(GameClientTest, ARoomIsOfItsModeAndHearsTheServerWhileItIsEntered)
{
    BaseGameRoom::Register("Training", std::make_shared<HearingRoom, std::string, uint32_t>);
    const Properties training{{CustomRoomProperties::GameMode, GameMode::Training}};
    const auto& bob = AddPlayer("bob", "den", GameServerManager::GetRoomOptions(training, true));
    Manager().JoinOrCreateRoom("den", MAYHEM, RoomNotes());
    EXPECT_EQ(WaitForReports(), Reports{"entered"});

    const auto room = std::dynamic_pointer_cast<HearingRoom>(Client().CurrentRoom());
    ASSERT_TRUE(room);
    EXPECT_EQ(room->CreationTime, static_cast<uint32_t>(bob.CurrentRoom()->CustomProperties.Get<int32_t>("ct")));
    EXPECT_EQ(bob.CurrentRoom()->Players.at(2).CustomProperties.Get<std::string>(CustomPlayerProperties::PlayerId),
              "me");
    room->SendJoinGame();
    WaitFor([&] { return room->m_Codes == std::vector{255, 253, 2}; });

    Manager().LeaveRoom();
    Client().OnEvent.Add([this](const EventData&) { Note("news of the master server"); });
    WaitForReports();
    EXPECT_EQ(room->m_Codes.size(), 3);
}

TEST_F(GameClientTest, ARoomLastsWhileAListenerBeginsTheNextRequest)
{
    Manager().JoinOrCreateRoom("den", MAYHEM, RoomNotes());
    EXPECT_EQ(WaitForReports(), Reports{"entered"});
    const std::weak_ptr room = Client().CurrentRoom();
    const auto token = Client().OnEvent.Add([&](const EventData&) {
        Manager().GetRegions({});
        Note(room.expired() ? "freed" : "kept");
    });
    AddPlayer("bob", "den", {});
    EXPECT_EQ(WaitForReports(), Reports{"kept"});
    EXPECT_TRUE(room.expired());
    Client().OnEvent.Remove(token);
}
