#include "engine/base/Utf.h"
#include "server/RandomNumber.h"
#include "server/web/Cards.h"
#include "server/web/Route.h"
#include "web/records/SharedRules.h"

/// What a kind of crates holds and costs in the league of whoever calls.
static const Models::CrateLeague& FindTerms(const Call& call, const std::string& crateId)
{
    const auto league = ToLower(call.Player.Profile->League.value_or("none"));
    const auto key = league == "none" ? "bronze" : league;
    const auto& leagues = Need(call.State.Catalogue.Crates, crateId)->Leagues;
    const auto found = std::ranges::find(leagues, key, &Models::CrateLeague::Key);
    if (found == leagues.end())
        throw Refusal(HttpStatusCode::NotFound, "The crate isn't for this league");
    return **found;
}

/// An item of which a crate holds cards of some rarity; common ones for a player who has all skins of that.
static CardItem PickItem(const Call& call, const std::string& rarity)
{
    const auto skins = FindPrizes(call, {CardType::CharacterSkin, CardType::WeaponSkin}, rarity);
    return Pick(skins.empty() ? FindPrizes(call, {CardType::Character, CardType::Weapon}) : skins);
}

/// Gives what is in a crate to whoever calls.
static Models::CrateContents Open(Call& call, const std::string& crateId)
{
    const auto& terms = FindTerms(call, crateId);
    Models::CrateContents contents;
    contents.Thorium = RandomNumber(terms.ThoriumRange.at(0), terms.ThoriumRange.at(1));
    call.Player.Profile->Balance += contents.Thorium;
    for (const auto& cards : terms.GuaranteedCards)
    {
        const auto item = PickItem(call, *cards->Type);
        AddCards(call, item, cards->Quantity);
        CardsOf(contents, item.Type)
            .push_back(std::make_shared<Models::InventoryCard>(item.Id, cards->Quantity, item.Rarity));
    }
    return contents;
}

/// Opens one of the crates that the player has, which then is gone. Who asks for the same again has missed the answer,
/// and gets it without paying twice.
static Models::CrateContents OpenOnce(Call& call, const std::function<void(const Models::InventoryCrate&)>& pay)
{
    const auto id = call.Get("crate");
    if (const auto last = call.State.Openings.Find(*call.Player.Id); last && last->Crate == id)
        return last->Contents;

    const auto crate = Need(call.Player.Inventory->Crates, id);
    pay(*crate);
    std::erase(call.Player.Inventory->Crates, crate);
    const auto contents = Open(call, *crate->Type);
    call.State.Openings.Save(*call.Player.Id, {id, contents});
    return contents;
}

static double SecondsLeft(const Call& call, const Models::InventoryCrate& crate)
{
    if (crate.SlotId == SharedRules::BOUGHT_CRATE_SLOT)
        return 0;
    const double seconds = Need(call.State.Catalogue.Crates, *crate.Type)->UnlockSeconds;
    return crate.IsUnlocking ? seconds - DateTime::UtcNow().SecondsSince(crate.UnlockStartTime) : seconds;
}

static std::string StartOpening(Call& call)
{
    const auto crate = Need(call.Player.Inventory->Crates, call.Get("crate"));
    for (const auto& other : call.Player.Inventory->Crates)
        if (other->IsUnlocking && (other == crate || SecondsLeft(call, *other) > 0))
            throw Refusal(HttpStatusCode::Conflict, "A crate is being unlocked already");
    crate->IsUnlocking = true;
    crate->UnlockStartTime = DateTime::UtcNow();
    return "ok";
}

static Models::CrateContents FinishOpening(Call& call)
{
    return OpenOnce(call, [&](const Models::InventoryCrate& crate) {
        if (SecondsLeft(call, crate) > 0)
            throw Refusal(HttpStatusCode::Conflict, "The crate is still locked");
    });
}

static Models::CrateContents OpenNow(Call& call)
{
    return OpenOnce(call, [&](const Models::InventoryCrate& crate) {
        Pay(call.Player.Profile->CreditBalance, SharedRules::PriceOfOpening(SecondsLeft(call, crate)));
    });
}

static Models::CrateContents OpenFreeCrate(Call& call)
{
    constexpr int32_t CREDITS = 10;         // no other way leads to any
    constexpr double REPEAT_SECONDS = 3600; // in which a game that has missed the answer gets through again
    const std::string kind = "free_crate";
    const auto now = DateTime::UtcNow();
    auto& last = call.Player.Profile->LastFreeCrateUnlockTime;
    const auto opening = call.State.Openings.Find(*call.Player.Id);
    if (opening && opening->Crate == kind && now.SecondsSince(last) < REPEAT_SECONDS)
        return opening->Contents;
    if (now.SecondsSince(last) < SharedRules::SUPPLY_INTERVAL)
        throw Refusal(HttpStatusCode::Conflict, "The next free crate isn't there yet");
    last = now;
    auto contents = Open(call, kind);
    contents.Credits = CREDITS;
    call.Player.Profile->CreditBalance += CREDITS;
    call.State.Openings.Save(*call.Player.Id, {kind, contents});
    return contents;
}

static Models::CratePurchaseResponse BuyCrate(Call& call)
{
    const auto kind = Need(call.State.Catalogue.Crates, call.Get("kind"));
    if (!kind->IsForSale)
        throw Refusal(HttpStatusCode::Conflict, "The crate isn't for sale");

    auto& crates = call.Player.Inventory->Crates;
    for (const auto& crate : crates) // one may be paid for, and the answer got lost
        if (crate->SlotId == SharedRules::BOUGHT_CRATE_SLOT && crate->Type == kind->Id)
            return {crate->Id, call.Player.Profile->CreditBalance};

    Pay(call.Player.Profile->CreditBalance, FindTerms(call, *kind->Id).CreditPrice);
    const auto& crate = crates.emplace_back(std::make_shared<Models::InventoryCrate>());
    crate->Id = NewSecret();
    crate->LeagueEarned = call.Player.Profile->League;
    crate->SlotId = SharedRules::BOUGHT_CRATE_SLOT;
    crate->Type = kind->Id;
    return {crate->Id, call.Player.Profile->CreditBalance};
}

std::span<const Route> CrateRoutes()
{
    static constexpr Route ROUTES[] = {
        {"POST", "/shop/crates/{kind}", Reply<BuyCrate>},
        {"POST", "/players/{player}/inventory/crates/open_free_crate", Reply<OpenFreeCrate>},
        {"POST", "/players/{player}/inventory/crates/{crate}/start_open", Reply<StartOpening>},
        {"POST", "/players/{player}/inventory/crates/{crate}/finish_open", Reply<FinishOpening>},
        {"POST", "/players/{player}/inventory/crates/{crate}/buy", Reply<OpenNow>},
    };
    return ROUTES;
}
