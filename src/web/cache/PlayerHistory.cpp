#include "web/cache/PlayerHistory.h"

#include "core/settings/PlayerPrefsUtil.h"
#include "core/util/LimitedQueue.h"
#include "web/cache/GameDataManager.h"

static constexpr auto RECENT_PLAYERS_KEY = "RecentPlayers";

struct RecentPlayer
{
    std::string PlayerId;
    std::string PlayerName;

    DESCRIBE(RecentPlayer, PlayerId, PlayerName)
};

struct RecentPlayers
{
    std::vector<RecentPlayer> RecentPlayerList; ///< those met last at the end

    DESCRIBE(RecentPlayers, RecentPlayerList)
};

static std::vector<RecentPlayer> ReadRecentPlayers()
{
    return PlayerPrefsUtil::GetSerializableObject<RecentPlayers>(RECENT_PLAYERS_KEY).RecentPlayerList;
}

void PlayerHistory::AddToRecentPlayers(const PlayerNames& players)
{
    LimitedQueue<RecentPlayer> latest(MAX_RECENT_PLAYERS);
    for (const auto& player : ReadRecentPlayers())
        if (!players.Contains(player.PlayerId))
            latest.Enqueue(player);
    for (const auto& [id, name] : players)
        latest.Enqueue({id, name});

    RecentPlayers stored;
    for (const auto& player : latest)
        if (player.PlayerId != GameDataManager::PlayerId)
            stored.RecentPlayerList.push_back(player);
    PlayerPrefsUtil::SetSerializableObject(RECENT_PLAYERS_KEY, stored);
    PlayerPrefsUtil::Save();
}

PlayerHistory::PlayerNames PlayerHistory::GetRecentPlayers()
{
    PlayerNames players;
    for (const auto& [id, name] : ReadRecentPlayers())
        if (!id.empty() && id != GameDataManager::PlayerId)
            players[id] = name;
    return players;
}
