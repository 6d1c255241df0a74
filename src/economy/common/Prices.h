#pragma once

#include "engine/render/Colour.h"
#include "web/records/Crates.h"
#include "web/records/Shop.h"

class Label;

/// What things cost the player, and how that is shown.
namespace Prices
{
/// Stands for the price of a crate that the player's league doesn't have.
constexpr int32_t NONE = -1;

/// What a crate holds and costs in the player's league, or null.
std::shared_ptr<Models::CrateLeague> TermsOf(const Models::Crate& crate);

/// The credits for a crate in the player's league.
int32_t OfCrate(const Models::Crate& crate);

/// The thorium for the next card of an offer, and for all that it has left.
int32_t OfNextCard(const Models::CardShopCard& offer);
int32_t OfAllCards(const Models::CardShopCard& offer);

/// How a label writes a price.
struct Style
{
    Colour Affordable;
    std::string_view Format;
};
constexpr Style BLACK{{0, 0, 0}, "{0}"};
constexpr Style WHITE{{1, 1, 1}, "{0}"};
constexpr Style GROUPED{{1, 1, 1}, "{0:N0}"};

/// Show a price, in red when the player can't pay it.
void ShowThorium(Label& label, int32_t price, const Style& style);
void ShowCredits(Label& label, int32_t price, const Style& style);
}
