#pragma once

#include "net/protocol/MatchEnumerations.h"
#include "web/records/Shop.h"

#include <cmath>

/// What the game and its services reckon alike.
namespace SharedRules
{
constexpr double THORIUM_PER_CREDIT = 20;
constexpr double SECONDS_PER_CREDIT = 600; ///< of waiting for a crate

// In seconds.
constexpr int SUPPLY_INTERVAL = 4 * 3600; ///< between two free crates
constexpr int SHOP_UPDATE_INTERVAL = 8 * 3600;
constexpr int TOURNAMENT_LENGTH = 7 * 24 * 3600;

constexpr int32_t CRATE_SLOTS = 4;        ///< for crates that were won; the first is 1
constexpr int32_t BOUGHT_CRATE_SLOT = -1; ///< holds one that was bought, until it is opened at once

constexpr int32_t MISSION_STARS = 3;
constexpr int32_t STAR_XP = 1000;        ///< that a star brings when it is first earned
constexpr int32_t QUITTERS_MEDALS = -20; ///< for who quits a match among strangers before it is decided
constexpr int32_t SHOTS_PER_BURST = 3;
constexpr float SWITCHING_TIME = 2;   ///< seconds until a fuel container is on
constexpr float EXTRACTION_TIME = 15; ///< seconds until its rod can be taken then
constexpr float GAS_RADIUS = 5;       ///< metres that the blast of a gas canister reaches

constexpr std::size_t MAX_NAME_LENGTH = 18; ///< characters of a player's name
constexpr std::size_t LONGEST_MOTTO = 40;   ///< characters of a clan's

/// Whether strangers may come into a room.
constexpr bool IsPublic(RoomType type, bool isVisible)
{
    return type == RoomType::Matchmaking || (type == RoomType::Party && isVisible);
}

/// The weapon of an infected of some kind.
inline std::string AttackOf(const std::string& characterId)
{
    return characterId + "_attack";
}

/// The stars for a mission that was won.
constexpr int32_t StarsFor(bool hasDied, bool hasJammed)
{
    return hasDied ? 1 : hasJammed ? 2 : MISSION_STARS;
}

/// The credits for so much thorium, and for so many seconds less to wait for a crate.
inline int32_t PriceOfThorium(int32_t thorium)
{
    return static_cast<int32_t>(std::ceil(thorium / THORIUM_PER_CREDIT));
}
inline int32_t PriceOfOpening(double secondsLeft)
{
    return static_cast<int32_t>(std::ceil(std::max(secondsLeft, 0.0) / SECONDS_PER_CREDIT));
}

/// The thorium for a card of an offer, of which so many were bought before.
inline int32_t PriceOfCard(const Velunor::Api::Models::CardShopCard& offer, int32_t bought)
{
    return std::max(offer.ThoriumCost, 1) * (bought + 1);
}
}
