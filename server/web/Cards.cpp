#include "server/web/Cards.h"

#include <random>

int RandomNumber(int least, int most)
{
    std::random_device device;
    return std::uniform_int_distribution(least, most)(device);
}

template <class Item>
static void AddItems(std::vector<CardItem>& found, CardType type, const Models::ListOf<Item>& items)
{
    constexpr bool IS_SKIN = requires(Item item)
    {
        item.Rarity;
    };
    for (const auto& item : items)
    {
        if constexpr (IS_SKIN)
        {
            if (!item->DisplayOnlyOwned)
                found.push_back({type, *item->Id, *item->Rarity});
        }
        else if (item->AppearsInInventory)
            found.push_back({type, *item->Id, EnumName(Rarity::Common)});
    }
}

std::vector<CardItem> FindCardItems(const WebState& state, std::initializer_list<CardType> types)
{
    const auto& catalogue = state.Catalogue;
    std::vector<CardItem> items;
    AddItems(items, CardType::Character, catalogue.Characters);
    AddItems(items, CardType::CharacterSkin, catalogue.CharacterSkins);
    AddItems(items, CardType::Weapon, catalogue.Weapons);
    AddItems(items, CardType::WeaponSkin, catalogue.WeaponSkins);
    std::erase_if(items, [&](const auto& item) { return std::ranges::find(types, item.Type) == types.end(); });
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

/// Puts an item into an offer whose terms the catalogue tells.
static std::shared_ptr<Models::CardShopCard> MakeOffer(const Models::CardShopCard& terms, const CardItem& item)
{
    auto offer = std::make_shared<Models::CardShopCard>(terms);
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
    constexpr double SECONDS = 8 * 3600;
    const auto& state = call.State;
    const auto now = DateTime::UtcNow();
    const auto present = state.CardShops.Find(*call.Player.Id);
    if (present && now.SecondsSince(present->LastRefreshed) < SECONDS)
        return *present;

    const auto& terms = *state.Catalogue.CardShop;
    const Models::CardShop offers{
        now, MakeOffer(*terms.CharacterCardSlot, Pick(FindCardItems(state, {CardType::Character}))),
        MakeOffer(*terms.SkinCardSlot, Pick(FindCardItems(state, {CardType::CharacterSkin, CardType::WeaponSkin}))),
        MakeOffer(*terms.WeaponCardSlot, Pick(FindCardItems(state, {CardType::Weapon})))};
    state.CardShops.Save(*call.Player.Id, offers);
    return offers;
}
