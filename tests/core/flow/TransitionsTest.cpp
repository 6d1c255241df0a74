#include "core/start/StartFixture.h"
#include "engine/scene/Template.h"
#include "match/flow/MultiplayerGameState.h"
#include "net/client/GameServerManager.h"
#include "social/chat/ChatManager.h"
#include "social/party/PartyManager.h"
#include "ui/views/UIViewManager.h"
#include "web/cache/GameDataManager.h"

/// A match of which the test says what it is.
struct BareMatch : MultiplayerGameState
{
    ::GameMode GameMode() const override { return Mode; }
    bool IsSinglePlayer() const override { return IsMission; }

    ::GameMode Mode{};
    bool IsMission = false;
};

class TransitionsTest : public StartFixture
{
protected:
    void SetUp() override
    {
        Write("scenes/Valley.yaml", "{name: Valley}");
        Start();
        ASSERT_TRUE(ReachesMenu());
    }

    static GameManager& Game() { return *GameManager::Instance(); }
    static GameClient& Client() { return *GameServerManager::FindClient(); }

    [[nodiscard]] static bool EntersTraining(const std::shared_ptr<Models::Loadout>& loadout)
    {
        Game().LoadTrainingGround(loadout, SpawnPointType::TrainingShootingRange);
        return WaitFor([] { return GameManager::GameState()->IsLoadingMatchState(); });
    }
};

TEST_F(TransitionsTest, TheTrainingGroundIsEnteredWithTheLoadoutToTry)
{
    ASSERT_TRUE(EntersTraining(GameDataManager::Loadout()));
    const auto room = Client().CurrentRoom();
    EXPECT_EQ(room->CustomProperties.Get<std::string>("m"), "training_ground");
    EXPECT_EQ(room->CustomProperties.Get<RoomType>("rt"), RoomType::SinglePlayer);
    const auto& player = room->Players.at(Client().LocalPlayer.ActorNumber).CustomProperties;
    EXPECT_TRUE(player.Get<std::string>("tw").starts_with(R"({"character":{"id":")"));
    EXPECT_EQ(player.Get<int32_t>("st"), 1);
    EXPECT_EQ(Device::Current().Analytics.ReportDesign.Calls.at(0), std::tuple("FTUE:BeginLoadingTraining"));
    Pass(0.4);
    EXPECT_TRUE(ProgressModalUIViewController::Instance()->IsViewEnabled());

    Game().LoadMainMenu();
    ASSERT_TRUE(ReachesMenu());

    // Another client of the same player keeps the room open, so that it is found instead of made.
    GameClient other(false);
    other.Region = "eu";
    other.ConnectToMaster();
    ASSERT_TRUE(WaitFor([&] { return other.Service(), other.IsConnectedAndReady(); }));
    other.OpCreateRoom("found", GameServerManager::GetRoomOptions(room->CustomProperties, true));
    ASSERT_TRUE(WaitFor([&] { return other.Service(), other.CurrentRoom() != nullptr; }));
    ASSERT_TRUE(EntersTraining(nullptr));
    EXPECT_EQ(Client().CurrentRoom()->Name, "found");
    EXPECT_FALSE(Client().LocalPlayer.CustomProperties.contains("tw"));
}

TEST_F(TransitionsTest, AFailedWayIntoTheTrainingGroundLeadsBackToTheMenu)
{
    using namespace Realtime;
    const std::pair<Fault, std::string> cases[] = {
        {{ServerKind::GameServer, OperationCode::CreateRoom, Fault::Kind::Refuse, 3}, "RoomBlocked"},
        {{ServerKind::MasterServer, OperationCode::JoinRandomRoom, Fault::Kind::Drop}, "ConnectionLost"},
        {{ServerKind::MasterServer, OperationCode::Authenticate, Fault::Kind::Refuse}, "AuthenticationRefused"}};
    for (const auto& [fault, cause] : cases)
    {
        m_Services->Rooms().SetFaults({{fault}});
        Game().LoadTrainingGround(nullptr, SpawnPointType::TrainingShootingRange);
        EXPECT_EQ(ReadPopup(), "Failed to enter the Training room\n(" + cause + ")");
        Pass(0.5);
        Answer();
        EXPECT_TRUE(ReachesMenu()) << cause;
    }
}

TEST_F(TransitionsTest, AMatchReturnsToWhereThePlayerCameFrom)
{
    Write("templates/Pages.yaml",
          "name: Pages\ncomponents: {KeptAcrossLoads: }\nchildren:\n"
          "- {name: Dock, components: {ProbeView: {group: MainMenu}}, children: [{name: View}]}\n"
          "- {name: Weapons, components: {ProbeView: {tag: Weapons}}, children: [{name: View}]}\n"
          "- {name: Party, components: {ProbeView: {tag: Party}}, children: [{name: View}]}\n"
          "- {name: Missions, components: {ProbeView: {tag: MissionsList}}, children: [{name: View}]}\n");
    const auto pages = Resources::Load<Template>("Pages")->Instantiate();
    struct Case
    {
        GameMode Mode;
        bool IsTrying;
        bool HasParty;
        bool IsMission;
        const char* Page;
    };
    const Case cases[] = {{GameMode::Training, true, true, true, "Weapons"},
                          {GameMode::Training, false, true, true, "Dock"},
                          {GameMode::Scavenge, true, true, true, "Party"},
                          {GameMode::Scavenge, false, false, true, "Missions"},
                          {GameMode::Mayhem, false, false, false, "Dock"}};
    ASSERT_TRUE(WaitFor([] { return ChatManager::Instance()->IsConnected(); }));
    for (const auto& each : cases)
    {
        const auto parties = PartyManager::Instance();
        each.HasParty ? parties->SendCreateParty({GameDataManager::PlayerId}) : parties->SendLeaveParty();
        ASSERT_TRUE(WaitFor([&] {
            return PartyManager::HasParty() == each.HasParty &&
                   !ProgressModalUIViewController::Instance()->IsViewEnabled();
        }));
        GameManager::Initialize<BareMatch>();
        GameManager::GameStateAs<BareMatch>()->Mode = each.Mode;
        GameManager::GameStateAs<BareMatch>()->IsMission = each.IsMission;
        Client().OpSetPlayerProperties({{"tw", each.IsTrying ? Realtime::Value(true) : Realtime::Value()}});
        GameDataManager::IsLeaderboardDirty = false;

        Game().ReturnToMainMenu();
        Pass(0.3);
        GameManager::GameStateAs<BareMatch>()->IsMission = !each.IsMission;
        Game().ReturnToMainMenu(); // comes too late
        Pass(0.4);
        ASSERT_TRUE(ReachesMenu());
        Pass(1);
        Texts open;
        for (const auto& view : pages->GetAllBelow<UIView>())
            if (view->IsViewEnabled())
                open.push_back(view->Object().Name);
        EXPECT_EQ(open, Texts{each.Page});
        EXPECT_EQ(UIViewManager::HistoryCount(), 1u);
        EXPECT_TRUE(GameDataManager::IsLeaderboardDirty);
    }
}

TEST_F(TransitionsTest, TheMenuWaitsForAMapThatIsOnItsWay)
{
    Game().LoadLevel("Valley", {}, true);
    Game().LoadMainMenu();
    ASSERT_TRUE(WaitFor([] { return static_cast<bool>(Find("/Valley")); }));
    EXPECT_TRUE(ReachesMenu());
    EXPECT_FALSE(Find("/UIHudCanvas"));
}

TEST_F(TransitionsTest, AMenuThatIsAskedForTwiceLoadsOnce)
{
    m_Log.clear();
    Game().LoadMainMenu();
    Game().LoadMainMenu();
    ASSERT_TRUE(WaitFor([] { return !Game().IsLoadingLevel(); }));
    RunFrames(5);
    EXPECT_FALSE(Game().IsLoadingLevel());
    const auto isArrival = [](const std::string& line) { return line.find("Finished loading Map:") != line.npos; };
    EXPECT_EQ(std::ranges::count_if(TakeLog(LogType::Log), isArrival), 1);
}
