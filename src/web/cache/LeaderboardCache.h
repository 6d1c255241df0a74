#pragma once

#include "engine/base/DateTime.h"
#include "web/cache/RecordMap.h"
#include "web/records/Leaderboards.h"

#include <functional>

/// The leaderboards, each from the most medals to the fewest. They are empty until a screen has asked for them.
class LeaderboardCache
{
public:
    static Models::ListOf<Models::LeaderboardPlayerEntry> TopPlayers;
    static Models::ListOf<Models::LeaderboardPlayerEntry> LocalPlayers;
    static Models::ListOf<Models::LeaderboardPlayerEntry> FriendsLeaderboard;
    static Models::ListOf<Models::LeaderboardPlayerEntry> LeagueLeaderboard;
    static Models::ListOf<Models::LeaderboardClanEntry> ClansLeaderboard;

    static inline bool IsLeaderboardDirty = false; ///< the next screen that needs the leaderboards fetches them anew
    static inline DateTime LastLeaderBoardReset;

    /// Fetches the leaderboards if they are out of date. Then it tells whether they are there, also when an earlier
    /// call has failed to fetch them.
    static void UpdateLeaderboards(const std::function<void(bool isLoaded)>& onDone = {});

private:
    /// Takes what an update has brought, which is null when it has failed.
    static void SetLeaderboards(const std::shared_ptr<Models::Leaderboards>& leaderboards);

    static inline bool s_IsLoaded = false;
};
