#pragma once

#include "economy/items/ItemKind.h"
#include "web/records/Shop.h"

/// What cards are for, and how near they have brought the player to it.
struct CardDescription
{
    /// Of the cards with an id, and of those that the market offers.
    static CardDescription Of(CardType type, const std::string& id);
    static CardDescription OfOffer(CardType type, const Models::CardShopCard& offer);

    bool IsKnown = false; ///< the game has the item or skin; else all below is empty but the cards
    bool IsSkin = false;
    std::string Name;
    std::string ItemName; ///< for a skin that of its item
    std::string TypeText; ///< what kind of item it is; for a skin its name
    ::Rarity Rarity{};    ///< None but for skins
    int32_t Level = 0;    ///< of an item
    int32_t CardsHeld = 0;
    int32_t CardsNeeded = 0; ///< 0 when there is nothing left to collect for
};

/// Gives cards to the player, and with them their item. True when he didn't own that before.
bool GrantCards(CardType type, const std::string& id, int32_t quantity);
