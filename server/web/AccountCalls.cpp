#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Utf.h"
#include "server/web/Route.h"
#include "web/records/RecordEnumerations.h"

// A player who names an address claims it. He gets into its account once the link in the mail to it has been opened.

static constexpr std::string_view REFUSED_ENDING = ".test"; // no mail reaches such an address

static std::string AddressOf(const Call& call)
{
    auto email = ToLower(Trim(call.Get("email")));
    if (email.empty())
        throw Refusal(HttpStatusCode::BadRequest, "The address is missing");
    return email;
}

static std::optional<Models::Player> FindOwner(const WebState& state, const std::string& email)
{
    const auto players = state.Players.All();
    const auto owner = std::ranges::find(players, email, &Models::Player::Email);
    return owner == players.end() ? std::nullopt : std::optional(*owner);
}

/// Stands in for the mail. The log names who has asked for it, and not the address.
static void SendMail(WebState& state, const std::string& playerId)
{
    Log::Info(Format("[WebServer] Mail for {0}: to confirm the address, open {1}/accounts/confirm/{2}",
                     state.Players.Find(playerId).value().Profile->Name, state.AppConfig.ApiUrl,
                     state.Claims.NewLink(playerId)));
}

static Models::ApiAccountStatus ClaimAddress(Call& call)
{
    using enum AccountStatusType;
    const auto email = AddressOf(call);
    if (email.ends_with(REFUSED_ENDING))
        return {EnumName(AccountEmailNotAllowed)};

    call.State.Claims.Add({*call.Player.Id, email});
    const bool isKnown = FindOwner(call.State, email).has_value();
    if (!isKnown && call.Player.Email)
        return {EnumName(AccountAlreadyLinked)}; // he may ask for a second account

    SendMail(call.State, *call.Player.Id);
    return {EnumName(isKnown ? AccountFound : AccountLinked)};
}

static bool CreateRegisteredPlayer(Call& call)
{
    const auto email = AddressOf(call);
    const auto claimant = call.State.Claims.FindWaiting(email);
    if (!claimant || FindOwner(call.State, email))
        return false;

    SendMail(call.State, *claimant);
    return true;
}

/// A free address goes to the guest who has claimed it; one who has an address already gets a new player for it.
static Answer ConfirmAddress(Call& call)
{
    const auto claim = call.State.Claims.Confirm(call.Get("link"));
    if (!claim)
        throw Refusal(HttpStatusCode::NotFound, "The link has been used, or there is a newer one");

    if (!FindOwner(call.State, claim->Email))
    {
        auto owner = call.State.Players.Find(claim->PlayerId).value();
        if (owner.Email)
            owner = call.State.AddGuest();
        owner.Email = claim->Email;
        owner.IsRegistered = true;
        call.State.Save(owner);
    }
    return {"The address is confirmed. Please go back to the game.\n", "text/plain"};
}

static Models::PlayerSession OpenEmailSession(Call& call)
{
    const auto email = AddressOf(call);
    if (!call.State.Claims.Redeem({*call.Player.Id, email}))
        throw Refusal(HttpStatusCode::Forbidden, "The address isn't confirmed");

    auto owner = FindOwner(call.State, email).value();
    return call.State.LogIn(owner.Id == call.Player.Id ? call.Player : owner); // the caller is stored once more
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
        {"POST", "/accounts/{player}", Reply<ClaimAddress>},
        {"GET", "/accounts/confirm/{link}", ConfirmAddress, Caller::Anyone},
        {"GET", "/session/sso", Reply<GetForumNonce>, Caller::Anyone},
    };
    return ROUTES;
}
