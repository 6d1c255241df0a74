#pragma once

#include "server/web/Call.h"
#include "web/records/RecordEnumerations.h"

/// An item of which there are cards.
struct CardItem
{
    CardType Type{};
    std::string Id;
    std::string Rarity;
    std::string ShownWith; ///< the character or weapon on whose screen they are spent
    int32_t LevelLock = 0; ///< the player's level from which on they are of use
};

/// The cards of one type in an inventory, or in a crate.
template <class Holder> Models::ListOf<Models::InventoryCard>& CardsOf(Holder& holder, CardType type)
{
    switch (type)
    {
    case CardType::Character:
        return holder.CharacterCards;
    case CardType::CharacterSkin:
        return holder.CharacterSkinCards;
    case CardType::Weapon:
        return holder.WeaponCards;
    case CardType::WeaponSkin:
        return holder.WeaponSkinCards;
    }
    throw ArgumentError("type", "There are no such cards");
}

/// The items of some types that players can have cards of.
std::vector<CardItem> FindCardItems(const WebState& state, std::initializer_list<CardType> types);

/// Those of them, or of one rarity, that crates and offers hold for whoever calls: no skins that he owns, and nothing
/// for the blade in his loadout, which has no screen. What his level doesn't unlock stays out while there is anything
/// else; then only the first that he will get to is in.
std::vector<CardItem> FindPrizes(const Call& call, std::initializer_list<CardType> types, std::string_view rarity = {});

/// One of some items, by chance.
CardItem Pick(const std::vector<CardItem>& items);

/// Gives cards of an item to whoever calls. The first cards of a character or weapon bring it along.
void AddCards(Call& call, const CardItem& item, int quantity);

/// Takes cards of an item from whoever calls, who must have enough.
void TakeCards(Call& call, CardType type, const std::string& itemId, int quantity);

/// Takes a price off a balance, which must reach it.
void Pay(int32_t& balance, int price);

/// The cards that the shop offers to whoever calls.
Models::CardShop GetOffers(Call& call);
