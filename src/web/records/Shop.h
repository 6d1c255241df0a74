#pragma once

#include "engine/base/DateTime.h"
#include "web/records/Record.h"

namespace Velunor::Api::Models
{
/// Cards of one item on offer.
struct CardShopCard
{
    std::optional<std::string> Id;       ///< the item's
    int32_t Quantity = 0;                ///< bought already
    int32_t MaxQuantity = 0;             ///< on offer, with those bought already
    std::optional<std::string> Rarity;   ///< a Rarity
    int32_t ThoriumCost = 0;             ///< of the first card; each further one costs as much more
    std::optional<std::string> SkinType; ///< "weapon_skin" for weapon skins, any other text for character skins

    DESCRIBE(CardShopCard, Id, Quantity, MaxQuantity, Rarity, ThoriumCost, SkinType)
};

/// The cards that the player can buy now.
struct CardShop
{
    DateTime LastRefreshed;
    std::shared_ptr<CardShopCard> CharacterCardSlot;
    std::shared_ptr<CardShopCard> SkinCardSlot;
    std::shared_ptr<CardShopCard> WeaponCardSlot;

    DESCRIBE(CardShop, LastRefreshed, CharacterCardSlot, SkinCardSlot, WeaponCardSlot)
};

/// Thorium that is sold for credits.
struct ThoriumPackage
{
    std::optional<std::string> Id;
    std::optional<std::string> Name;
    int32_t CreditCost = 0;
    int32_t ThoriumAmount = 0;
    bool IsForSale = false;

    DESCRIBE(ThoriumPackage, Id, Name, CreditCost, ThoriumAmount, IsForSale)
};

/// What the player has after a purchase.
struct PurchaseResponseBase
{
    int32_t Balance = 0; ///< thorium
    int32_t CreditBalance = 0;
    std::optional<std::string> PurchasedItemId;

    DESCRIBE(PurchaseResponseBase, Balance, CreditBalance, PurchasedItemId)
};

/// The reply to a purchase of cards.
struct PurchaseResponseCard : PurchaseResponseBase
{
    std::optional<std::string> CardType; ///< only travels
    std::optional<std::string> CardId;   ///< the item's
    int32_t NewCardCost = 0;             ///< of the next card, in thorium

    DESCRIBE_AFTER(PurchaseResponseBase, PurchaseResponseCard, CardType, CardId, NewCardCost)
};

/// A skin on offer.
struct TradeSkin
{
    std::optional<std::string> ItemId; ///< the weapon or character that it is for
    std::optional<std::string> SkinId;
    std::optional<std::string> ItemType; ///< "weapon_skin" or "suit_skin"
    DateTime AcquisitionDate;            ///< only travels

    DESCRIBE(TradeSkin, ItemId, SkinId, ItemType, AcquisitionDate)
};
}
