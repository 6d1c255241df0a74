#include "web/cache/LeaderboardCache.h"

#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"

Models::ListOf<Models::LeaderboardPlayerEntry> LeaderboardCache::TopPlayers;
Models::ListOf<Models::LeaderboardPlayerEntry> LeaderboardCache::LocalPlayers;
Models::ListOf<Models::LeaderboardPlayerEntry> LeaderboardCache::FriendsLeaderboard;
Models::ListOf<Models::LeaderboardPlayerEntry> LeaderboardCache::LeagueLeaderboard;
Models::ListOf<Models::LeaderboardClanEntry> LeaderboardCache::ClansLeaderboard;

/// Puts those with the most medals first; equals stay in the order of the service.
template <class Entry> static Models::ListOf<Entry> Rank(Models::ListOf<Entry> entries)
{
    std::ranges::stable_sort(entries, std::greater(), [](const auto& entry) { return entry->Medals; });
    return entries;
}

void LeaderboardCache::SetLeaderboards(const std::shared_ptr<Models::Leaderboards>& leaderboards)
{
    s_IsLoaded = leaderboards != nullptr;
    IsLeaderboardDirty = !s_IsLoaded; // so that the next call tries again
    if (!leaderboards)
        return;
    TopPlayers = Rank(leaderboards->GlobalLeaderboard);
    LocalPlayers = Rank(leaderboards->LocalLeaderboard);
    FriendsLeaderboard = Rank(leaderboards->FriendsLeaderboard);
    LeagueLeaderboard = Rank(leaderboards->LeagueLeaderboard);
    ClansLeaderboard = Rank(leaderboards->ClanLeaderboard);
}

void LeaderboardCache::UpdateLeaderboards(const std::function<void(bool)>& onDone)
{
    if (!IsLeaderboardDirty)
        return onDone ? onDone(s_IsLoaded) : void();

    const auto finish = [onDone, session = GameDataManager::SessionToken](const auto& leaderboards) {
        const bool isCurrent = session == GameDataManager::SessionToken; // else it was asked for before a new login
        if (isCurrent)
            SetLeaderboards(leaderboards);
        if (onDone)
            onDone(isCurrent && s_IsLoaded);
    };
    WebClient::Instance()->GetLeaderboards(GameDataManager::PlayerId, finish, [finish](const WebRequestError& error) {
        finish(nullptr);
        Log::Warning(Format("Leaderboard update error: {0}", error.ToString()));
    });
}
