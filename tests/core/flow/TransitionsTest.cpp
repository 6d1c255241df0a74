#include "core/start/StartFixture.h"
#include "engine/scene/Template.h"
#include "net/client/GameServerManager.h"
#include "net/rooms/QuietRoom.h"
#include "ui/views/UIViewManager.h"
#include "web/cache/GameDataManager.h"

/// A match of which the test says what it is, and which notes what it is asked to do.
template <GameStateType type> class NotingState : public BaseGameState
{
public:
    NotingState() : BaseGameState(type) {}

    ::GameMode GameMode() const override { return Mode; }
    bool IsSinglePlayer() const override { return IsMission; }
    void LoadMatch() override { Notes += "load "; }
    void Respawn() override { Notes += "respawn "; }

    void Dispose() override { GameServerManager::Instance()->Disconnect(); }
    void Update() override {}
    void LateUpdate() override {}
    void Suicide(PlayerDeathType, int32_t) override {}
    void AddPlayerHitEvent(uint8_t, BodyPart) override {}
    void AddKitHit(int32_t) override {}
    void AddPropHit(int32_t) override {}
    std::string DisposeAvatar(uint8_t) override { return {}; }

    ::GameMode Mode = ::GameMode::Training;
    bool IsMission = false;
    std::string Notes;
};

using Match = NotingState<GameStateType::Multiplayer>;
using DebugGame = NotingState<GameStateType::Debug>;

class TransitionsTest : public StartFixture
{
protected:
    void SetUp() override
    {
        Write("scenes/Valley.yaml", "{name: Valley}");
        Write("scenes/UIHud.yaml", "{name: UIHudCanvas, components: {KeptAcrossLoads: }}");
        GameManager::Register<Match>(GameStateType::Multiplayer);
        BaseGameRoom::Register("Training", std::make_shared<QuietRoom, std::string, uint32_t>);
        Start();
        ASSERT_TRUE(ReachesMenu());
    }

    static GameManager& Game() { return *GameManager::Instance(); }
    static GameClient& Client() { return *GameServerManager::FindClient(); }

    [[nodiscard]] static bool EntersTraining(const std::shared_ptr<Models::Loadout>& loadout)
    {
        Game().LoadTrainingGround(loadout, SpawnPointType::TrainingShootingRange);
        const auto match = GameManager::GameStateAs<Match>();
        match->Notes.clear();
        return WaitFor([&] { return match->Notes == "load "; });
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
    Pass(1);
    EXPECT_TRUE(ProgressModalUIViewController::Instance()->IsViewEnabled());

    // Another client of the same player keeps the room open, so that it is found instead of made.
    GameClient other(false);
    other.Region = "eu";
    other.ConnectToMaster();
    ASSERT_TRUE(WaitFor([&] { return other.Service(), other.IsConnectedAndReady(); }));
    Game().LoadMainMenu();
    ASSERT_TRUE(ReachesMenu());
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
    for (const auto& each : cases)
    {
        GameManager::Initialize<Match>();
        GameManager::GameStateAs<Match>()->Mode = each.Mode;
        GameManager::GameStateAs<Match>()->IsMission = each.IsMission;
        Client().OpSetPlayerProperties({{"tw", each.IsTrying ? Realtime::Value(true) : Realtime::Value()}});
        Game().HasParty = [&] { return each.HasParty; };
        GameDataManager::IsLeaderboardDirty = false;

        Game().ReturnToMainMenu();
        Pass(0.3);
        Game().HasParty = [] { return true; };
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

TEST_F(TransitionsTest, EvenASmallDebugSceneEndsWithThePlayerInItAndNothingOverIt)
{
    GameManager::Initialize(GameStateType::Debug);
    EXPECT_EQ(TakeLog(LogType::Error), Texts{"[GameManager.Initialize] Not a supported GameStateType"});
    EXPECT_FALSE(GameManager::GameState());

    GameManager::Register<DebugGame>(GameStateType::Debug);
    Game().LoadDebugGame("Valley");
    ASSERT_TRUE(WaitFor([] { return GameManager::GameStateAs<DebugGame>()->Notes == "respawn "; }));
    Pass(1);
    EXPECT_TRUE(Find("/Valley") && Find("/UIHudCanvas"));
    EXPECT_FALSE(ProgressModalUIViewController::Instance()->IsShown());
}
