#include "server/web/Route.h"

static Models::AppConfig GetAppConfig(Call& call)
{
    return call.State.AppConfig;
}

static Models::PlayerSession OpenSession(Call& call)
{
    const auto playerId = call.Get("player_id");
    const auto authHash = call.Get("auth_hash");
    const bool isNew = playerId.empty() && authHash.empty();
    if (!isNew && !call.State.Accounts.Check(playerId, authHash))
        throw Refusal(HttpStatusCode::Unauthorized, "The player id and the hash don't belong together");

    auto player = isNew ? call.State.AddGuest() : call.State.Players.Find(playerId).value();
    return call.State.LogIn(player);
}

std::span<const Route> SessionRoutes()
{
    static constexpr Route ROUTES[] = {
        {"GET", "/status/{version}/{platform}", Reply<GetAppConfig>, Caller::Anyone},
        {"POST", "/sessions", Reply<OpenSession>, Caller::Anyone},
    };
    return ROUTES;
}
