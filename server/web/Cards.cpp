#include "server/web/Cards.h"

#include "server/RandomNumber.h"
#include "web/records/SharedRules.h"

static void AddItems(std::vector<CardItem>& found, CardType type, const auto& items)
{
    for (const auto& item : items)
        if (item->AppearsInInventory)
            found.push_back({type, *item->Id, EnumName(Rarity::Common), *item->Id, item->LevelLock});
}

static void AddSkins(std::vector<CardItem>& found, CardType type, const auto& skins, auto itemId)
{
    for (const auto& skin : skins)
        if (!skin->DisplayOnlyOwned)
            found.push_back({type, *skin->Id, *skin->Rarity, *std::invoke(itemId, skin), skin->LevelLock});
}

std::vector<CardItem> FindCardItems(const WebState& state, std::initializer_list<CardType> types)
{
    const auto& catalogue = state.Catalogue;
    std::vector<CardItem> items;
    AddItems(items, CardType::Character, catalogue.Characters);
    AddSkins(items, CardType::CharacterSkin, catalogue.CharacterSkins, &Models::CharacterSkin::CharacterId);
    AddItems(items, CardType::Weapon, catalogue.Weapons);
    AddSkins(items, CardType::WeaponSkin, catalogue.WeaponSkins, &Models::WeaponSkin::WeaponId);
    std::erase_if(items, [&](const auto& item) { return std::ranges::find(types, item.Type) == types.end(); });
    return items;
}

std::vector<CardItem> FindPrizes(const Call& call, std::initializer_list<CardType> types, std::string_view rarity)
{
    const auto& player = call.Player;
    auto items = FindCardItems(call.State, types);
    std::erase_if(items, [&](const auto& item) {
        return (!rarity.empty() && item.Rarity != rarity) || item.ShownWith == player.Loadout->MeleeWeapon->Id ||
               FindById(player.Inventory->CharacterSkins, item.Id) || FindById(player.Inventory->WeaponSkins, item.Id);
    });

    const int first = items.empty() ? 0 : std::ranges::min(items, {}, &CardItem::LevelLock).LevelLock;
    const int level = std::max(player.Profile->Level, first);
    std::erase_if(items, [=](const auto& item) { return item.LevelLock > level; });
    return items;
}

CardItem Pick(const std::vector<CardItem>& items)
{
    return items.at(static_cast<std::size_t>(RandomNumber(0, static_cast<int>(items.size()) - 1)));
}

void AddCards(Call& call, const CardItem& item, int quantity)
{
    auto& inventory = *call.Player.Inventory;
    auto& cards = CardsOf(inventory, item.Type);
    if (const auto held = FindById(cards, item.Id))
        held->Quantity += quantity;
    else
        cards.push_back(std::make_shared<Models::InventoryCard>(item.Id, quantity, item.Rarity));

    if (item.Type == CardType::Character && !FindById(inventory.Characters, item.Id))
        inventory.Characters.push_back(std::make_shared<Models::LoadoutCharacter>(item.Id, "", 1));
    if (item.Type == CardType::Weapon && !FindById(inventory.Weapons, item.Id))
        inventory.Weapons.push_back(std::make_shared<Models::LoadoutWeapon>(item.Id, 1, ""));
}

void TakeCards(Call& call, CardType type, const std::string& itemId, int quantity)
{
    const auto held = FindById(CardsOf(*call.Player.Inventory, type), itemId);
    if (!held || held->Quantity < quantity)
        throw Refusal(HttpStatusCode::PaymentRequired, "The player has too few cards");
    held->Quantity -= quantity;
}

void Pay(int32_t& balance, int price)
{
    if (balance < price)
        throw Refusal(HttpStatusCode::PaymentRequired, "The player has too little");
    balance -= price;
}

/// Puts one of some items into an offer whose terms the catalogue tells. Without any, the offer has no id.
static std::shared_ptr<Models::CardShopCard> MakeOffer(const Models::CardShopCard& terms,
                                                       const std::vector<CardItem>& items)
{
    auto offer = std::make_shared<Models::CardShopCard>(terms);
    if (items.empty())
        return offer;

    const auto item = Pick(items);
    offer->Id = item.Id;
    offer->Rarity = item.Rarity;
    if (item.Type == CardType::WeaponSkin)
        offer->SkinType = "weapon_skin";
    else if (item.Type == CardType::CharacterSkin)
        offer->SkinType = "suit_skin";
    return offer;
}

Models::CardShop GetOffers(Call& call)
{
    const auto& state = call.State;
    const auto now = DateTime::UtcNow();
    const auto present = state.CardShops.Find(*call.Player.Id);
    if (present && now.SecondsSince(present->LastRefreshed) < SharedRules::SHOP_UPDATE_INTERVAL)
        return *present;

    const auto& terms = *state.Catalogue.CardShop;
    const Models::CardShop offers{
        now, MakeOffer(*terms.CharacterCardSlot, FindPrizes(call, {CardType::Character})),
        MakeOffer(*terms.SkinCardSlot, FindPrizes(call, {CardType::CharacterSkin, CardType::WeaponSkin})),
        MakeOffer(*terms.WeaponCardSlot, FindPrizes(call, {CardType::Weapon}))};
    state.CardShops.Save(*call.Player.Id, offers);
    return offers;
}
