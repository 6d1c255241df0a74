#include "economy/items/CardDescription.h"

#include "core/text/LocalisationManager.h"
#include "economy/items/CatalogueItem.h"
#include "web/cache/GameDataManager.h"

// What the market counts an offer's cards against.
static constexpr int32_t NEW_CHARACTER_CARDS = 1; ///< the first card brings him along
static constexpr int32_t UNKNOWN_OFFER_CARDS = 5;

static void AddItem(CardDescription& cards, const CatalogueItem& item)
{
    cards.IsKnown = true;
    cards.Name = cards.ItemName = item.Name;
    cards.TypeText = LocalisationManager::Get(item.Kind == ItemKind::Character ? "global.character" : "global.weapon");
    cards.Level = item.Level();
    cards.CardsNeeded = item.CardsNeeded();
}

static void AddSkin(CardDescription& cards, const CatalogueSkin& skin)
{
    cards.IsKnown = cards.IsSkin = true;
    cards.Name = cards.TypeText = skin.Name;
    if (const auto item = CatalogueItem::Find(skin.Kind, skin.ItemId))
        cards.ItemName = item->Name;
    cards.Rarity = skin.Rarity;
    cards.CardsNeeded = skin.CardsNeeded();
}

CardDescription CardDescription::Of(CardType type, const std::string& id)
{
    CardDescription cards;
    cards.CardsHeld = GameDataManager::GetCardQuantity(id, type);
    if (const auto skin = CatalogueSkin::Find(ItemKindOf(type), id); skin && IsSkinCard(type))
        AddSkin(cards, *skin);
    else if (const auto item = CatalogueItem::Find(ItemKindOf(type), id); item && !IsSkinCard(type))
        AddItem(cards, *item);
    else
        cards.CardsNeeded =
            GameDataManager::GetUpgradeCost(GameDataManager::FIRST_LEVEL, GameDataManager::FIRST_LEVEL)->CardCost;
    return cards;
}

CardDescription CardDescription::OfOffer(CardType type, const Models::CardShopCard& offer)
{
    auto cards = Of(type, offer.Id.value_or(""));
    if (!cards.IsKnown)
        cards.CardsNeeded = UNKNOWN_OFFER_CARDS;
    else if (cards.IsSkin)
        cards.Rarity = RarityOf(offer.Rarity);
    else if (type == CardType::Character && !GameDataManager::InventoryCharacters.Contains(offer.Id))
        cards.CardsNeeded = NEW_CHARACTER_CARDS;
    return cards;
}

bool GrantCards(CardType type, const std::string& id, int32_t quantity)
{
    GameDataManager::AddCards(std::make_shared<Models::InventoryCard>(id, quantity), type);
    const auto item = CatalogueItem::Find(ItemKindOf(type), id);
    if (IsSkinCard(type) || !item || item->IsOwned())
        return false;
    item->Acquire();
    return true;
}
