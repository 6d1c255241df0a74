#include "server/web/Route.h"

static Models::AppConfig GetAppConfig(Call& call)
{
    return call.State.AppConfig;
}

/// The date as players read it.
static std::string Today()
{
    constexpr std::size_t LENGTH = 10; // 2040-12-31
    return DateTime::UtcNow().ToText().substr(0, LENGTH);
}

/// Makes a new guest, who has what the catalogue gives to all newcomers.
static std::string AddGuest(WebState& state)
{
    const auto id = NewSecret();
    Models::Player guest = state.Catalogue;
    guest.Id = id;
    guest.CreationDate = Today();
    guest.Profile = std::make_shared<Models::Profile>(*guest.Profile);
    guest.Profile->Id = id;
    guest.Profile->Name = "Survivor " + id.substr(0, 6);
    guest.Profile->League = "none";
    guest.Profile->CreationDate = Today();
    guest.Loadout = std::make_shared<Models::Loadout>(*guest.Loadout);
    state.Save(guest);
    state.Accounts.Add(id);
    return id;
}

static Models::PlayerSession OpenSession(Call& call)
{
    auto playerId = call.Get("player_id");
    const auto authHash = call.Get("auth_hash");
    if (playerId.empty() && authHash.empty())
        playerId = AddGuest(call.State);
    else if (!call.State.Accounts.Check(playerId, authHash))
        throw Refusal(HttpStatusCode::Unauthorized, "The player id and the hash don't belong together");

    auto player = call.State.Players.Find(playerId).value();
    player.LastLoggedInDate = player.Profile->LastSeen = Today();
    ++player.SessionCount;
    call.State.Save(player);
    return call.State.Accounts.OpenSession(playerId);
}

std::span<const Route> SessionRoutes()
{
    static constexpr Route ROUTES[] = {
        {"GET", "/status/{version}/{platform}", Reply<GetAppConfig>, Caller::Anyone},
        {"POST", "/sessions", Reply<OpenSession>, Caller::Anyone},
    };
    return ROUTES;
}
