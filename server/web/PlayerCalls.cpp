#include "engine/base/Utf.h"
#include "server/web/Cards.h"
#include "server/web/Route.h"

/// The new name of a player, as the game sends it.
struct NameChange
{
    std::string Name;

    DESCRIBE(NameChange, Name)
};

static Models::Profile ProfileOf(const WebState& state, const Models::Player& player)
{
    auto profile = *player.Profile;
    profile.Clan = state.FindClanOf(*player.Id);
    return profile;
}

static Models::Profile GetProfile(Call& call)
{
    return ProfileOf(call.State, call.Player);
}

static Answer GetPlayer(Call& call)
{
    *call.Player.Profile = GetProfile(call);
    call.State.Refresh(call.Player);
    if (call.Get("include_config") != "true")
        return {WriteWebJson(call.Player, RECORD_KEYS)};

    Models::PlayerWithConfig reply = call.State.Catalogue;
    static_cast<Models::Player&>(reply) = call.Player;
    reply.CardShop = std::make_shared<Models::CardShop>(GetOffers(call));
    reply.SinglePlayerScores = call.State.Missions.Find(*call.Player.Id).value_or(MissionStars()).Scores;
    reply.ServerTime = DateTime::UtcNow();
    reply.LastLeaderBoardReset = LastLeaderboardReset();
    return {WriteWebJson(reply, RECORD_KEYS)};
}

static Models::RemoteProfile GetRemoteProfile(Call& call)
{
    const auto player = call.State.Players.Find(call.Get("other"));
    if (!player)
        throw Refusal(HttpStatusCode::NotFound, "There is no such player");
    return {ProfileOf(call.State, *player), player->Loadout};
}

static Models::PlayerSearchResults SearchPlayers(Call& call)
{
    const auto name = ToLower(call.Get("name"));
    Models::PlayerSearchResults found;
    for (const auto& player : call.State.Players.All())
        if (ToLower(*player.Profile->Name).find(name) != name.npos)
            found.PlayerProfiles.push_back(player.Profile);
    return found;
}

static Models::FriendList GetFriends(Call& call)
{
    call.State.Refresh(call.Player);
    return {call.Player.Friends};
}

/// The item with an id among those that the player owns; an empty id stands for an empty slot.
template <class Item> static std::shared_ptr<Item> Choose(const Models::ListOf<Item>& owned, const std::string& id)
{
    return id.empty() ? Item::None() : Need(owned, id);
}

static std::string SetLoadout(Call& call)
{
    const auto& owned = *call.Player.Inventory;
    call.Player.Loadout = std::make_shared<Models::Loadout>(
        Need(owned.Characters, call.Get("character_id")), Choose(owned.Weapons, call.Get("melee_weapon_id")),
        Choose(owned.Weapons, call.Get("primary_weapon_id")), Choose(owned.Weapons, call.Get("secondary_weapon_id")),
        Choose(owned.Kits, call.Get("kit_id")));
    return "ok";
}

static Models::Profile ChangeName(Call& call)
{
    const auto change = ReadWebJson<NameChange>(call.Get("options"), RECORD_KEYS);
    if (!change || !call.State.NameRule.Matches(change->Name))
        throw Refusal(HttpStatusCode::BadRequest, "Nobody can be called so");
    for (const auto& player : call.State.Players.All())
        if (player.Id != call.Player.Id && ToLower(*player.Profile->Name) == ToLower(change->Name))
            throw Refusal(HttpStatusCode::Conflict, "Somebody else is called so");

    auto& changes = call.Player.Inventory->Contraband;
    const auto left = std::ranges::find_if(
        changes, [](const auto& item) { return item->ContrabandId == "contraband_name_change" && item->Quantity > 0; });
    if (left == changes.end())
        throw Refusal(HttpStatusCode::PaymentRequired, "The player has no name change left");
    --(*left)->Quantity;
    ++call.Player.NameChangeCount;
    call.Player.Profile->Name = change->Name;
    return GetProfile(call);
}

std::span<const Route> PlayerRoutes()
{
    static constexpr Route ROUTES[] = {
        {"GET", "/players/{player}", GetPlayer},
        {"GET", "/players/{player}/profile", Reply<GetProfile>},
        {"GET", "/players/{player}/friends", Reply<GetFriends>},
        {"GET", "/player_profiles/search", Reply<SearchPlayers>},
        {"GET", "/player_profiles/{other}", Reply<GetRemoteProfile>},
        {"POST", "/loadouts/{player}", Reply<SetLoadout>},
        {"POST", "/inventories/{player}/iap_contraband/contraband_name_change", Reply<ChangeName>},
    };
    return ROUTES;
}
