#include "server/web/Route.h"
#include "web/records/Leaderboards.h"
#include "web/records/RecordEnumerations.h"

static constexpr std::size_t PLACES = 100;

/// Whether a player belongs on a board.
using Condition = bool (*)(const Models::Player& player, const Models::Player& caller);

/// The boards that are reset begin without anybody, and list who has been here since.
static bool IsBack(const Models::Player& player, const Models::Player& caller)
{
    return player.Id == caller.Id || player.Profile->LastSeen >= DateOf(LastLeaderboardReset());
}

static bool IsLocal(const Models::Player& player, const Models::Player& caller)
{
    return IsBack(player, caller) && player.Profile->CountryCode == caller.Profile->CountryCode;
}

static bool IsInLeague(const Models::Player& player, const Models::Player& caller)
{
    return IsBack(player, caller) && player.Profile->League == caller.Profile->League;
}

static bool IsFriend(const Models::Player& player, const Models::Player& caller)
{
    const auto entry = FindById(caller.Friends, player.Id);
    return player.Id == caller.Id || (entry && entry->RequestStatus == EnumName(FriendRequestStatus::Accepted));
}

/// Leaves those with the most medals, in their order.
template <class Entry> static Models::ListOf<Entry> Rank(Models::ListOf<Entry> entries)
{
    std::ranges::stable_sort(entries, std::ranges::greater(), [](const auto& entry) { return entry->Medals; });
    entries.resize(std::min(entries.size(), PLACES));
    return entries;
}

template <Condition belongs> static Models::LeaderboardPlayerList GetPlayers(Call& call)
{
    Models::ListOf<Models::LeaderboardPlayerEntry> entries;
    for (const auto& player : call.State.Players.All())
        if (belongs(player, call.Player))
        {
            const auto& profile = *player.Profile;
            entries.push_back(std::make_shared<Models::LeaderboardPlayerEntry>(
                player.Id, profile.Name, profile.Level, profile.Medals, profile.League, profile.CountryCode));
        }
    return {Rank(std::move(entries))};
}

static Models::LeaderboardClanList GetClans(Call& call)
{
    Models::ListOf<Models::LeaderboardClanEntry> entries;
    const auto isBack = [&](const auto& member) {
        return IsBack(call.State.Players.Find(*member->PlayerId).value(), call.Player);
    };
    for (const auto& clan : call.State.FindClans())
        if (std::ranges::any_of(clan.ClanMembers, isBack))
            entries.push_back(std::make_shared<Models::LeaderboardClanEntry>(clan.Id, clan.Name, clan.Medals));
    return {Rank(std::move(entries))};
}

static Models::Leaderboards GetAll(Call& call)
{
    return {GetPlayers<IsBack>(call).Leaderboard, GetPlayers<IsLocal>(call).Leaderboard,
            GetPlayers<IsFriend>(call).Leaderboard, GetPlayers<IsInLeague>(call).Leaderboard,
            GetClans(call).Leaderboard};
}

std::span<const Route> LeaderboardRoutes()
{
    static constexpr Route ROUTES[] = {
        {"GET", "/leaderboards/all", Reply<GetAll>},
        {"GET", "/leaderboards/global", Reply<GetPlayers<IsBack>>},
        {"GET", "/leaderboards/local", Reply<GetPlayers<IsLocal>>},
        {"GET", "/leaderboards/league", Reply<GetPlayers<IsInLeague>>},
        {"GET", "/leaderboards/friends", Reply<GetPlayers<IsFriend>>},
        {"GET", "/leaderboards/clans", Reply<GetClans>},
    };
    return ROUTES;
}
