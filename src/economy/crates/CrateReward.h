#pragma once

#include "web/records/Crates.h"
#include "web/records/RecordEnumerations.h"

#include <deque>

/// One of the things that were in a crate.
struct CrateReward
{
    enum class Kinds
    {
        Thorium,
        Credits,
        Cards
    };

    /// All that was in a crate, in the order in which the player gets to see it.
    static std::deque<CrateReward> In(const Models::CrateContents& contents);

    Kinds Kind{};
    int32_t Quantity = 0;
    ::CardType CardType{}; ///< this and what follows only of cards
    std::string CardId;
    std::string Rarity;

    /// How much of it the player has.
    int32_t Held() const;

    /// Gives it to him; true when it brings him something new. Cards of what the game doesn't know cost a warning.
    bool Credit() const;
};
