/*
 * Holds the account of a player and, derived from it, the reply that adds the catalogue of the
 * game. Profile, inventory, loadout and friends hang on shared pointers, so a copied Player still
 * refers to the same records. The player's own records name entries of the catalogue by id.
 */
#pragma once

#include "web/records/Characters.h"
#include "web/records/Crates.h"
#include "web/records/Friends.h"
#include "web/records/Inventory.h"
#include "web/records/Kits.h"
#include "web/records/Maps.h"
#include "web/records/MissionScores.h"
#include "web/records/Profile.h"
#include "web/records/Progression.h"
#include "web/records/Shop.h"
#include "web/records/Weapons.h"
#include "web/records/WorldItems.h"

namespace Velunor::Api::Models
{
/// The account of the player.
struct Player
{
    std::optional<std::string> Id;
    std::optional<std::string> FacebookId;       ///< only travels
    std::optional<std::string> DeviceId;         ///< only travels
    std::optional<std::string> GameCenterId;     ///< only travels
    std::optional<std::string> CreationDate;     ///< only travels
    std::optional<std::string> LastLoggedInDate; ///< only travels
    // Models:: is needed because the member bears the name of its type and hides it inside the
    // struct. The pointer is null until it is set.
    std::shared_ptr<Models::Profile> Profile;
    std::shared_ptr<Models::Inventory> Inventory;
    std::shared_ptr<Models::Loadout> Loadout;
    ListOf<Friend> Friends;
    bool IsBeta = false;
    std::optional<std::string> Email;
    bool IsRegistered = false;
    int32_t SessionCount = 0; ///< 1 in the first session
    int32_t NameChangeCount = 0;

    DESCRIBE(Player, Id, FacebookId, DeviceId, GameCenterId, CreationDate, LastLoggedInDate, Profile, Inventory,
             Loadout, Friends, IsBeta, Email, IsRegistered, SessionCount, NameChangeCount)
};

/// The reply that begins the game: the player and all that the game is made of.
struct PlayerWithConfig : Player
{
    ListOf<XpLevel> XpLevels;
    // These are the characters of the game; those that the player owns are in Inventory.
    ListOf<Character> Characters;
    ListOf<CharacterUpgrade> CharacterUpgrades;
    ListOf<CharacterSkin> CharacterSkins;
    ListOf<Weapon> Weapons;
    ListOf<WeaponUpgrade> WeaponUpgrades;
    ListOf<WeaponSkin> WeaponSkins;
    ListOf<Kit> Kits;
    ListOf<Map> Maps;
    ListOf<Pickup> Pickups;
    ListOf<Prop> Props;
    // InventoryCrate::Type holds the id of one of these.
    ListOf<Crate> Crates;
    ListOf<ThoriumPackage> ThoriumPacks;
    std::shared_ptr<Models::CardShop> CardShop;
    // Profile::League holds the id of one of these.
    ListOf<League> Leagues;
    DateTime LastLeaderBoardReset;
    ListOf<ItemUpgradeCost> ItemUpgradeCosts;
    DateTime ServerTime;
    ListOf<CardUpgradeXpValue> CardUpgradeXpValues;
    ListOf<SinglePlayScore> SinglePlayerScores; ///< the player's own

    // The members of Player are described there, so just the added ones are listed; a new member
    // has to join this list to be described.
    DESCRIBE_AFTER(Player, PlayerWithConfig, XpLevels, Characters, CharacterUpgrades, CharacterSkins, Weapons,
                   WeaponUpgrades, WeaponSkins, Kits, Maps, Pickups, Props, Crates, ThoriumPacks, CardShop, Leagues,
                   LastLeaderBoardReset, ItemUpgradeCosts, ServerTime, CardUpgradeXpValues, SinglePlayerScores)
};
}
