#include "engine/base/Utf.h"
#include "server/web/Route.h"
#include "web/records/RecordEnumerations.h"

// The real service proves by a mail that an address is somebody's. Nothing here sends mails, so an address belongs to
// the player who names it first, and lets nobody else in.

static Models::ApiAccountStatus LinkEmail(Call& call)
{
    const auto email = ToLower(Trim(call.Get("email")));
    if (email.empty())
        throw Refusal(HttpStatusCode::BadRequest, "The address is missing");
    for (const auto& player : call.State.Players.All())
        if (player.Email == email && player.Id != call.Player.Id)
            return {EnumName(AccountStatusType::AccountEmailNotAllowed)};
    call.Player.Email = email;
    call.Player.IsRegistered = true;
    return {EnumName(AccountStatusType::AccountLinked)};
}

static Models::PlayerSession OpenEmailSession(Call& call)
{
    if (call.Player.Email != ToLower(Trim(call.Get("email"))))
        throw Refusal(HttpStatusCode::Forbidden, "The address isn't the player's");
    return call.State.Accounts.OpenSession(*call.Player.Id);
}

static bool CreateRegisteredPlayer(Call&)
{
    return false; // every player begins as a guest
}

static Models::ForumNonce GetForumNonce(Call&)
{
    return {NewSecret()};
}

std::span<const Route> AccountRoutes()
{
    static constexpr Route ROUTES[] = {
        {"POST", "/accounts/new", Reply<CreateRegisteredPlayer>, Caller::Anyone},
        {"POST", "/accounts/check", Reply<OpenEmailSession>},
        {"POST", "/accounts/{player}", Reply<LinkEmail>},
        {"GET", "/session/sso", Reply<GetForumNonce>, Caller::Anyone},
    };
    return ROUTES;
}
