#pragma once

#include "web/records/Inventory.h"

namespace Velunor::Api::Models
{
/// Cards that are in every crate of a kind.
struct GuaranteedCard
{
    int32_t Quantity = 0;
    std::optional<std::string> Type; ///< a Rarity

    DESCRIBE(GuaranteedCard, Quantity, Type)
};

/// What a crate holds and costs in one league.
struct CrateLeague
{
    std::optional<std::string> Key; ///< the league's id in small letters
    ListOf<GuaranteedCard> GuaranteedCards;
    std::vector<int32_t> ThoriumRange; ///< the least and the most
    int32_t TotalCards = 0;
    int32_t CreditPrice = 0;

    DESCRIBE(CrateLeague, Key, GuaranteedCards, ThoriumRange, TotalCards, CreditPrice)
};

/// A kind of supply crate.
struct Crate
{
    std::optional<std::string> Id;
    std::optional<std::string> Name;
    float UnlockSeconds = 0;
    int32_t UniquePrizes = 0; ///< how many different prizes there are; only travels
    ListOf<CrateLeague> Leagues;
    bool IsForSale = false;

    DESCRIBE(Crate, Id, Name, UnlockSeconds, UniquePrizes, Leagues, IsForSale)
};

/// What was in a crate.
struct CrateContents
{
    int32_t Thorium = 0;
    int32_t Credits = 0;
    ListOf<InventoryCard> WeaponCards;
    ListOf<InventoryCard> CharacterCards;
    ListOf<InventoryCard> WeaponSkinCards;
    ListOf<InventoryCard> CharacterSkinCards;

    DESCRIBE(CrateContents, Thorium, Credits, WeaponCards, CharacterCards, WeaponSkinCards, CharacterSkinCards)
};

/// The reply to the purchase of a crate.
struct CratePurchaseResponse
{
    std::optional<std::string> CrateId; ///< in the inventory
    int32_t CreditBalance = 0;

    DESCRIBE(CratePurchaseResponse, CrateId, CreditBalance)
};
}
