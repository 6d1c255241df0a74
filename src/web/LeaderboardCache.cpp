#include "web/LeaderboardCache.h"

#include "web/GameDataManager.h"
#include "web/WebClient.h"
#include "web/WebRequestError.h"

/// Puts those with the most medals first; equals stay in the order of the service.
template <class Entry> static Models::ListOf<Entry> Rank(Models::ListOf<Entry> entries)
{
    std::ranges::stable_sort(entries, std::greater(), [](const auto& entry) { return entry->Medals; });
    return entries;
}

void LeaderboardCache::SetLeaderboards(const Models::Leaderboards& leaderboards)
{
    TopPlayers = Rank(leaderboards.GlobalLeaderboard);
    LocalPlayers = Rank(leaderboards.LocalLeaderboard);
    FriendsLeaderboard = Rank(leaderboards.FriendsLeaderboard);
    LeagueLeaderboard = Rank(leaderboards.LeagueLeaderboard);
    ClansLeaderboard = Rank(leaderboards.ClanLeaderboard);
    s_IsLoaded = true;
    IsLeaderboardDirty = false;
}

void LeaderboardCache::UpdateLeaderboards(const std::function<void(bool)>& onDone)
{
    const auto finish = [onDone] {
        if (onDone)
            onDone(s_IsLoaded);
    };
    if (!IsLeaderboardDirty)
        return finish();

    WebClient::Instance()->GetLeaderboards(
        GameDataManager::PlayerId,
        [finish](const std::shared_ptr<Models::Leaderboards>& leaderboards) {
            SetLeaderboards(*leaderboards);
            finish();
        },
        [finish](const WebRequestError& error) {
            s_IsLoaded = false;
            IsLeaderboardDirty = false;
            finish();
            Log::Warning(Format("Leaderboard update error: {0}", error.ToString()));
        });
}
