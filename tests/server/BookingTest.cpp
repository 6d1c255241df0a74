#include "server/WebServerFixture.h"
#include "web/records/MatchResults.h"

using BookingTest = WebServerFixture;

TEST_F(BookingTest, MedalsFollowTheResult)
{
    const auto& id = *m_Session.PlayerId;
    const auto play = [&](const char* mode, std::optional<std::string> winningTeam, const char* team, int rank) {
        Models::MatchData match{
            .GameMode = mode, .MapId = "harbour", .FinishedPlayerCount = 4, .WinningTeam = std::move(winningTeam)};
        match.PlayerMatchData.push_back(std::make_shared<Models::PlayerMatchData>(
            Models::PlayerMatchData{.PlayerId = id, .IsRanked = true, .Rank = rank, .Team = team}));
        return m_Server->Book(match, false).at(0).MedalsWon;
    };
    EXPECT_EQ(play("TeamDeathmatch", "Alpha", "Alpha", 3), 30);
    EXPECT_EQ(play("TeamDeathmatch", "Alpha", "Delta", 1), 10);
    EXPECT_EQ(play("TeamDeathmatch", {}, "Alpha", 1), 0) << "a draw";
    EXPECT_EQ(play("Scavenge", "Infected", "Alpha", 1), -10) << "all have lost together";
    EXPECT_EQ(m_Server->FindPlayer(id)->Profile->TimesRankedFirst, 0) << "which tells of Mayhem";
    EXPECT_EQ(play("Mayhem", "None", "None", 1), 30);
    EXPECT_EQ(play("Mayhem", {}, "None", 1), 0) << "a draw";

    m_Server->BookQuitter(id);
    EXPECT_EQ(m_Server->FindPlayer(id)->Profile->Medals, 40);
}
