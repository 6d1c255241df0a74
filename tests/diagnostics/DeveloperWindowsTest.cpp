#include "combat/props/SpawnPoint.h"
#include "core/start/StartFixture.h"
#include "diagnostics/console/BugReportUIViewController.h"
#include "diagnostics/network/PeerDebugger.h"
#include "engine/gui/GuiRecorder.h"
#include "engine/scene/Template.h"
#include "engine/world/Camera.h"
#include "net/client/GameServerManager.h"

class DeveloperWindowsTest : public StartFixture
{
protected:
    void Begin(const std::string& settings = {})
    {
        Start(settings);
        ASSERT_TRUE(ReachesMenu());
    }

    static void Place(const std::string& tool)
    {
        Resources::Load<Template>("diagnostics/" + tool)->Instantiate();
        RunFrames(2);
    }

    static void Press(std::string_view button, std::string_view after = {})
    {
        GuiRecorder::Press(button, after);
        RunFrames(2);
    }

    /// How many of the texts that show begin so.
    static auto Count(std::string_view start)
    {
        return std::ranges::count_if(GuiRecorder::Texts(),
                                     [&](const std::string& text) { return text.starts_with(start); });
    }

    /// The text of the only report that is posted.
    std::string Posted()
    {
        EXPECT_TRUE(WaitFor([this] { return !Sent("/services").empty(); }));
        RunFrames(20);
        const auto payloads = Sent("/services", "payload");
        EXPECT_EQ(payloads.size(), 1u);
        return payloads.at(0);
    }

    bool IsLogged(std::string_view line) const { return std::ranges::count(m_Log, line, &LogMessage::Text) > 0; }
};

TEST_F(DeveloperWindowsTest, TheFourthTapSendsTheLogOnlyRightAfterAnError)
{
    Begin("GlobalSettings: {IOSBundleId: com.skarnfell.enterprise}\n");
    const auto tapFourTimes = [] {
        for (int i = 0; i < 4; ++i)
            Tap(At("/UIGlobal/BugReport/View/Corner"));
    };
    Log::Error("The door is stuck");
    Log::Warning("And so on");
    tapFourTimes();
    EXPECT_FALSE(ProgressModalUIViewController::Instance()->IsViewEnabled());
    Log::Error("The door is stuck again");
    tapFourTimes();
    EXPECT_TRUE(ProgressModalUIViewController::Instance()->IsViewEnabled());
}

TEST_F(DeveloperWindowsTest, OneSnapshotIsOpenAtATimeAndPlayersHaveNoHiddenButton)
{
    Begin();
    EXPECT_FALSE(BugReportUIViewController::Instance());
    Place("PerformanceTracker");
    for (const auto* button : {"Capture", "Capture", "Maximize", "Show", "Show"})
        Press(button);
    EXPECT_EQ(Count("Capture:"), 2);
    EXPECT_EQ(Count("GameObjects:"), 1);
    EXPECT_EQ(Count("GameObjects:0"), 0);
    Press("Hide");
    EXPECT_EQ(Count("GameObjects:"), 0);
}

TEST_F(DeveloperWindowsTest, ATourGlidesPastAllPointsAndIsReportedOnce)
{
    Begin();
    for (const float x : {0, 10, 20})
        SceneObject::Create("point")->Add<SpawnPoint>()->Object().LocalPosition.x = x;
    Place("PerfTester");
    RunFrames(5, 0.25);
    GuiRecorder::Press("Start");
    RunFrames(1 + 9 + 4, 0.25);
    EXPECT_NEAR(Camera::Main()->Object().Position().x, 15, 0.01f);
    RunFrames(14, 0.25);
    Press("Report");
    Press("Report");
    EXPECT_NE(Posted().find(R"(PerfTester, 3p/2s/6s\n[0] 2.00secs, 8frames, 250.00ms, 4.00fps\n[1] 2.25secs)"),
              std::string::npos);
}

TEST_F(DeveloperWindowsTest, ARoomThatOneRawMenuMakesIsListedByAnother)
{
    Begin();
    const auto connect = [] {
        Place("GUIMenu");
        Press("Connect");
        return WaitFor([] { return Count("State: JoinedLobby") == 1; });
    };
    ASSERT_TRUE(connect());
    GuiRecorder::Type("Join room", "den");
    RunFrames(2);
    Press("Create room");
    ASSERT_TRUE(WaitFor([] { return std::ranges::count(GuiRecorder::Texts(), "State: Joined") == 1; }));

    ASSERT_TRUE(connect());
    EXPECT_TRUE(WaitFor([this] {
        Press("List rooms", "State: JoinedLobby");
        return IsLogged("den: 1/4 players, open, visible");
    }));
}

TEST_F(DeveloperWindowsTest, ThePeersLastSecondIsPostedOnceAndTheHooksTokenIsntLogged)
{
    Begin();
    GameServerManager::Instance()->Disconnect();
    Place("PeerDebugger");
    Press("Log");
    EXPECT_EQ(Count("No peer statistics have been gathered yet."), 1);
    EXPECT_FALSE(GuiRecorder::Find("Details").IsEnabled);

    GameServerManager::Instance()->JoinLobby({}, {});
    ASSERT_TRUE(WaitFor([] { return GameServerManager::FindClient()->State() == Realtime::ClientState::JoinedLobby; }));
    RunFrames(12, 0.25);
    EXPECT_EQ(Count("----- Server Time:"), 5);
    GuiRecorder::Press("Post Log to Slack");
    RunFrames(1);
    PeerDebugger::Instance()->PostReport();
    EXPECT_TRUE(Posted().starts_with(R"({"text":"*Photon Peer Log* for player 'Survivor )"));
    for (const auto& line : m_Log)
        EXPECT_EQ(line.Text.find("skarnfell/reports"), line.Text.npos) << line.Text;

    Press("Details");
    EXPECT_EQ(Count("Bytes In/Out:"), 1);
    EXPECT_EQ(Count("Bytes In/Out:0/") + Count("Control Commands In/Out:0/"), 0);

    GameServerManager::FindClient()->Peer->SetTrafficStatsEnabled(false);
    Press("Reset");
    EXPECT_EQ(Count("Peer traffic stats not enabled."), 1);
    Press("Log");
    RunFrames(4, 0.25);
    EXPECT_EQ(Count("No peer statistics have been gathered yet."), 1);
}
