#pragma once

#include "engine/base/DateTime.h"
#include "web/records/Record.h"

namespace Velunor::Api::Models
{
/// A player on a leaderboard, ranked by medals.
struct LeaderboardPlayerEntry
{
    std::optional<std::string> Id;
    std::optional<std::string> Name;
    int32_t Level = 0;
    int32_t Medals = 0;
    std::optional<std::string> League;
    std::optional<std::string> Country;   ///< its code
    std::optional<std::string> Continent; ///< its code; only travels

    DESCRIBE(LeaderboardPlayerEntry, Id, Name, Level, Medals, League, Country, Continent)
};

/// A clan on a leaderboard, ranked by medals.
struct LeaderboardClanEntry
{
    std::optional<std::string> Id;
    std::optional<std::string> Name;
    int32_t Medals = 0;

    DESCRIBE(LeaderboardClanEntry, Id, Name, Medals)
};

/// All leaderboards that the player sees.
struct Leaderboards
{
    ListOf<LeaderboardPlayerEntry> GlobalLeaderboard;
    ListOf<LeaderboardPlayerEntry> LocalLeaderboard;
    ListOf<LeaderboardPlayerEntry> FriendsLeaderboard;
    ListOf<LeaderboardPlayerEntry> LeagueLeaderboard;
    ListOf<LeaderboardClanEntry> ClanLeaderboard;

    DESCRIBE(Leaderboards, GlobalLeaderboard, LocalLeaderboard, FriendsLeaderboard, LeagueLeaderboard, ClanLeaderboard)
};

/// One leaderboard of players.
struct LeaderboardPlayerList
{
    ListOf<LeaderboardPlayerEntry> Leaderboard;

    DESCRIBE(LeaderboardPlayerList, Leaderboard)
};

/// The leaderboard of clans.
struct LeaderboardClanList
{
    ListOf<LeaderboardClanEntry> Leaderboard;

    DESCRIBE(LeaderboardClanList, Leaderboard)
};

/// A player on a weekly leaderboard.
struct LeaderboardPlayer
{
    std::optional<std::string> PlayerId;
    std::optional<std::string> Name;
    int32_t Score = 0;
    int32_t Level = 0;
    int32_t WeekNumber = 0; ///< only travels

    DESCRIBE(LeaderboardPlayer, PlayerId, Name, Score, Level, WeekNumber)
};

/// The leaderboard of a week.
struct LeaderboardWeekly
{
    DateTime LastUpdated;                         ///< only travels
    ListOf<LeaderboardPlayer> LeaderboardPlayers; ///< only travels

    DESCRIBE(LeaderboardWeekly, LastUpdated, LeaderboardPlayers)
};
}
