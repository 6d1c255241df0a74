#include "engine/ui/CanvasGroup.h"
#include "hud/HudFixture.h"
#include "hud/map/MinimapUIViewController.h"
#include "hud/scoreboards/StandingUIItem.h"

class ScoresTest : public HudFixture
{
protected:
    /// Tells the players' ranks, in the order of their numbers.
    void Rank(const std::vector<int32_t>& ranks)
    {
        ScoreboardData board;
        auto& players = board.ScoreboardPlayerDatas.emplace();
        for (uint8_t number = ME; const auto rank : ranks)
        {
            players[number] = {ScriptedRoom::IdOf(number), rank, ScriptedRoom::NameOf(number), {}, 0, 100 - rank};
            ++number;
        }
        m_Room->Tell(RoomMessage<&Events::OnScoreboardUpdated>(board));
    }
};

TEST_F(ScoresTest, MayhemShowsTheLeaderBesideThePlayerAndAllInTheOrderOfTheirRanks)
{
    StartMatch(GameMode::Mayhem, {TeamID::None, TeamID::None, TeamID::None});
    Rank({4, 2, 1, 2});
    EXPECT_EQ(TextOf("MayhemScoreHUD/View/Board/Leader/Score"), "99");
    EXPECT_EQ(TextOf("MayhemScoreHUD/View/Board/Second/Rank"), "4th place");

    HUDStateController::Instance()->SetOverrideState(HUDState::MayhemScoreboard);
    Texts names;
    std::vector<float> alphas;
    for (const auto& row : ShownIn<StandingUIItem>("ScoreScoreboardOverlay"))
    {
        names.push_back(row->Object().Find("Name")->Get<Label>()->Text());
        alphas.push_back(row->Object().Get<CanvasGroup>()->Alpha());
    }
    EXPECT_EQ(names, (Texts{"Player3", "Player2", "Player4", "Player1"}));
    EXPECT_EQ(alphas, (std::vector<float>{1, 1, 0.5f, 1})); // the fourth has left
    HUDStateController::Instance()->ResumeState();

    Rank({1, 3, 2});
    EXPECT_TRUE(IsShown("MayhemScoreHUD/View/Board/Leader/Highlight"));
    EXPECT_EQ(TextOf("MayhemScoreHUD/View/Board/Second/Rank"), "2nd place");
}

TEST_F(ScoresTest, ADeadPlayerSeesHisKillerAndMayComeBackAfterTheRoomsDelayButNotAfterTheEnd)
{
    StartMatch(GameMode::Mayhem, {TeamID::None, TeamID::None});
    m_Room->Room->CustomProperties[CustomRoomProperties::RespawnTimeSec] = 3;
    m_Room->Kill(ME, 2);
    See("hud.killed_by");
    EXPECT_EQ(TextOf("Killer/View/Panel/Name"), "Player2");
    EXPECT_FALSE(IsShown("Respawn/View/Button"));
    const auto middle = MinimapUIViewController::Instance()->TransformPosition(Avatar(2).Head->Position());
    EXPECT_TRUE(IsShown("Minimap/View") && glm::length(middle) < 1) << "the map is about the killer";
    See("hud.respawn", 3);
    m_Room->Sent.clear();
    Tap("hud.respawn");
    Until(
        "the request", [&] { return !m_Room->Sent.empty(); }, 1);

    Spawn(ME);
    m_Room->Kill(ME, 2);
    EXPECT_FALSE(IsShown("Killer/View/Panel")) << "before the camera has turned to the new killer";
    UIEventManager::OnRoundComplete({});
    Play(3.5);
    EXPECT_FALSE(IsShown("Respawn/View/Button"));
}

TEST_F(ScoresTest, RoundsAreCountedAndTheirEndsTold)
{
    StartMatch(GameMode::Elimination, {TeamID::None, TeamID::None});
    const std::pair<std::vector<uint8_t>, std::string> rounds[] = {
        {{ME}, "You won round 1"}, {{2}, "Player2 won round 2"}, {{9}, "Round 3 finished"}, {{}, "Round 4 is a draw"}};
    for (const auto& [winners, caption] : rounds)
    {
        m_Room->Tell(RoomMessage<&Events::OnRoundComplete>(TeamID::None, winners, false));
        See(caption, 2);
    }
}

TEST_F(ScoresTest, ALatecomerCountsTheRoundsThatOthersHaveWon)
{
    Load(GameMode::Elimination);
    m_Room->Join(ME);
    m_Room->WarmUp();
    ScoreboardData board;
    auto& players = board.ScoreboardPlayerDatas.emplace();
    players[2].RoundVictories = 2;
    players[3].RoundVictories = 1;
    m_Room->Tell(RoomMessage<&Events::OnScoreboardUpdated>(board));
    See("Round 4");
}

TEST_F(ScoresTest, TheClockBeginsAnewWithoutAGapAndPointsAddUpWhileTheyKeepComing)
{
    StartMatch(GameMode::Mayhem, {TeamID::None, TeamID::None});
    UIEventManager::OnSetCountdownTimer({65});
    EXPECT_EQ(TextOf("CountdownTimer/View/Match/Sign"), "1:05");
    UIEventManager::OnSetCountdownTimer({2});
    EXPECT_EQ(TextOf("CountdownTimer/View/Match/Sign"), "2");

    UIEventManager::OnPlayerScore({{ME, 2, PlayerScoreType::Kill, 100}});
    UIEventManager::OnPlayerScore({{2, ME, PlayerScoreType::Kill, 100}});
    Play(1.5);
    UIEventManager::OnPlayerScore({{ME, 2, PlayerScoreType::DoubleKill, 50}});
    Play(1.5);
    EXPECT_TRUE(ScreenReader::Shows("+150"));
    EXPECT_FALSE(IsShown("CountdownTimer/View/Match"));
    Play(1);
    EXPECT_FALSE(ScreenReader::Shows("+150"));
    EXPECT_FALSE(ScreenReader::Shows("hud.double_kill"));
}
