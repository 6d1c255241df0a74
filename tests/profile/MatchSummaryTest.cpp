#include "combat/objectives/FuelContainer.h"
#include "engine/device/Device.h"
#include "match/ScriptedMatch.h"
#include "net/rooms/GameRoomEvents.h"
#include "web/cache/GameDataManager.h"

class MatchSummaryTest : public ScriptedMatch
{
protected:
    /// Opens a summary as the end of a match does.
    void End(HUDState summary, const PlayerMatchScoreData& result)
    {
        UIEventManager::OnMatchEnd({result});
        HUDStateController::Instance()->SetState(summary);
        Play(0.3);
    }
};

TEST_F(MatchSummaryTest, TheGainsOfAMatchAreCountedUpAndThenIntoTheMenu)
{
    GameDataManager::Profile()->Medals = 390;
    StartMatch(GameMode::Mayhem, {TeamID::None, TeamID::None});
    const int experience = GameDataManager::XpLevels.At(3)->TotalXp;
    End(HUDState::GameSummaryMultiplay,
        {.Rank = 2, .SupplyCrateId = "won", .SupplyCrateType = "pine_crate", .XPEarned = experience, .MedalsWon = 30});
    See("hud.rank.2nd");
    See(Format("+{0}", experience));
    See("+30");
    Photograph("match");
    const AnalyticsService::Values reported{
        {"Game Mode", "Mayhem"}, {"XP Earned", experience}, {"Match Type", "Matchmaking"}};
    EXPECT_EQ(std::get<1>(Device::Current().Analytics.ReportCustom.Calls.back()), reported);

    Tap("Buttons/Done");
    SeeMenu();
    Photograph("gains");
    See("window.level_up.title");
    Play(0.5);
    Photograph("level_up");
    const auto profile = GameDataManager::Profile();
    EXPECT_EQ(std::tie(profile->Xp, profile->Level, profile->Medals), std::tuple(experience, 3, 420));
    EXPECT_EQ(profile->League, "bronze");
    EXPECT_EQ(GameDataManager::InventoryCrates.At(2)->Id, "won");
}

TEST_F(MatchSummaryTest, ALossCountsDownAndAnUnknownCrateIsNone)
{
    GameDataManager::GainedCrateType = "pine_crate";
    StartMatch(GameMode::Mayhem, {TeamID::None});
    End(HUDState::GameSummaryMultiplay, {.Rank = 4, .SupplyCrateId = "won", .SupplyCrateType = "?", .MedalsWon = -20});
    See("4th place");
    See("-20");
    See("hud.game_summary.no_loot_drop");
    EXPECT_EQ(GameDataManager::GainedCrateType, "");

    m_FrameSeconds = 0.25;
    See("hud.game_summary.done", 80);
}

TEST_F(MatchSummaryTest, TheResultOfATeamStandsAboveThePlayersPlace)
{
    StartMatch(GameMode::TeamDeathmatch, {TeamID::Alpha, TeamID::Delta});
    UIEventManager::OnRoundComplete({TeamID::Alpha, {ME}, true});
    End(HUDState::GameSummaryMultiplay, {.Rank = 6});
    See("6th place");
    See("hud.your_team_won");
    Photograph("team");
}

TEST_F(MatchSummaryTest, AMissionKeepsItsBestStarsAndPaysForNewOnes)
{
    StartMatch(GameMode::Scavenge, {TeamID::Alpha}, RoomType::SinglePlayer);
    m_Room->Room->CustomProperties[CustomRoomProperties::MapId] = std::string("harbour");
    const struct
    {
        TeamID Winner;
        int Deaths;
        bool HasJammed;
        int Best;
        long Rewards;
    } cases[] = {{TeamID::Delta, 0, false, 0, 0},
                 {TeamID::Alpha, 1, false, 1, 3},
                 {TeamID::Alpha, 0, true, 2, 2},
                 {TeamID::Alpha, 0, false, 3, 1},
                 {TeamID::Alpha, 0, true, 3, 0}};
    for (const auto& each : cases)
    {
        FuelContainer::JAMMED = each.HasJammed;
        End(HUDState::GameSummarySinglePlay, {.WinningTeam = each.Winner, .XPEarned = 2000, .Deaths = each.Deaths});
        See(each.Winner == TeamID::Alpha ? "hud.game_summary.mission_complete" : "hud.game_summary.mission_failed");
        EXPECT_EQ(GameDataManager::SinglePlayScores.At("harbour")->Stars, each.Best);
        EXPECT_EQ(std::ranges::count(ScreenReader::Texts(), "+1000"), each.Rewards);
    }
    EXPECT_EQ(GameDataManager::GainedExperience, 2000 * std::ssize(cases)); // he hasn't been to the menu in between
    See("+2000");
    Photograph("mission");
}

TEST_F(MatchSummaryTest, WhoLeavesBeforeItOpensHasHisStarsAllTheSame)
{
    StartMatch(GameMode::Scavenge, {TeamID::Alpha}, RoomType::SinglePlayer);
    m_Room->Room->CustomProperties[CustomRoomProperties::MapId] = std::string("harbour");
    m_Room->Tell(RoomMessage<&Events::OnMatchScoreData>({.WinningTeam = TeamID::Alpha, .Deaths = 1}));
    m_Room->Tell(RoomMessage<&Events::OnSetFinishedMatchState>({ScriptedRoom::IdOf(ME)}));
    Play(2); // he is a figure of the closing scene now
    GameManager::Instance()->ReturnToMainMenu();
    SeeMenu();
    EXPECT_EQ(GameDataManager::SinglePlayScores.At("harbour")->Stars, 1);
}
