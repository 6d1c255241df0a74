#include "server/web/Cards.h"
#include "server/web/Route.h"
#include "web/records/SharedRules.h"

static Models::PurchaseResponseCard BuyCards(Call& call)
{
    const auto itemId = call.Get("item");
    const int quantity = call.GetNumber("quantity");
    const auto offers = GetOffers(call);
    const auto offer =
        Need(Models::ListOf<Models::CardShopCard>{offers.CharacterCardSlot, offers.SkinCardSlot, offers.WeaponCardSlot},
             itemId);
    if (quantity < 1 || quantity > offer->MaxQuantity - offer->Quantity)
        throw Refusal(HttpStatusCode::Conflict, "The offer doesn't have so many cards");

    auto& profile = *call.Player.Profile;
    for (int i = 0; i < quantity; ++i)
        Pay(profile.Balance, SharedRules::PriceOfCard(*offer, offer->Quantity++));
    call.State.CardShops.Save(*call.Player.Id, offers);

    const auto items = FindCardItems(
        call.State, {CardType::Character, CardType::CharacterSkin, CardType::Weapon, CardType::WeaponSkin});
    const auto item = std::ranges::find(items, itemId, &CardItem::Id);
    AddCards(call, *item, quantity);
    return {{profile.Balance, profile.CreditBalance, itemId},
            EnumName(item->Type),
            itemId,
            SharedRules::PriceOfCard(*offer, offer->Quantity)};
}

static Models::PurchaseResponseBase BuyThorium(Call& call)
{
    const auto pack = Need(call.State.Catalogue.ThoriumPacks, call.Get("pack"));
    if (!pack->IsForSale)
        throw Refusal(HttpStatusCode::Conflict, "The pack isn't for sale");
    auto& profile = *call.Player.Profile;
    Pay(profile.CreditBalance, pack->CreditCost);
    profile.Balance += pack->ThoriumAmount;
    return {profile.Balance, profile.CreditBalance, pack->Id};
}

static Models::PurchaseResponseBase ExchangeCredits(Call& call)
{
    const int thorium = call.GetNumber("required_thorium");
    if (thorium < 1)
        throw Refusal(HttpStatusCode::BadRequest, "Only thorium can be bought");
    auto& profile = *call.Player.Profile;
    Pay(profile.CreditBalance, SharedRules::PriceOfThorium(thorium));
    profile.Balance += thorium;
    return {profile.Balance, profile.CreditBalance, ""};
}

// Who asks again for what he has bought has missed the answer, and gets it without paying twice.

/// A weapon has no price: the player earns it by his level.
static Models::Inventory BuyWeapon(Call& call)
{
    const auto weapon = Need(call.State.Catalogue.Weapons, call.Get("weapon"));
    auto& weapons = call.Player.Inventory->Weapons;
    if (FindById(weapons, weapon->Id))
        return *call.Player.Inventory;
    if (!weapon->AppearsInInventory || call.Player.Profile->Level < weapon->LevelLock)
        throw Refusal(HttpStatusCode::Conflict, "The player can't buy this weapon");
    weapons.push_back(std::make_shared<Models::LoadoutWeapon>(weapon->Id, 1, ""));
    return *call.Player.Inventory;
}

static Models::Inventory BuyKit(Call& call)
{
    const auto kit = Need(call.State.Catalogue.Kits, call.Get("kit"));
    auto& kits = call.Player.Inventory->Kits;
    if (FindById(kits, kit->Id))
        return *call.Player.Inventory;
    Pay(call.Player.Profile->Balance, kit->Price);
    kits.push_back(std::make_shared<Models::LoadoutKit>(kit->Id));
    return *call.Player.Inventory;
}

std::span<const Route> ShopRoutes()
{
    static constexpr Route ROUTES[] = {
        {"GET", "/shop/{player}", Reply<GetOffers>},         {"POST", "/shop/cards/{item}", Reply<BuyCards>},
        {"POST", "/shop/thorium/{pack}", Reply<BuyThorium>}, {"POST", "/shop/exchange", Reply<ExchangeCredits>},
        {"POST", "/weapons/{weapon}", Reply<BuyWeapon>},     {"POST", "/kits/{kit}", Reply<BuyKit>},
    };
    return ROUTES;
}
