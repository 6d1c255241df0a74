#pragma once

#include "web/cache/RecordMap.h"
#include "web/records/Player.h"

/// What the game is made of.
class CatalogueCache
{
public:
    static RecordMap<&Models::Character::Id> Characters;
    static RecordMap<&Models::CharacterSkin::Id> CharacterSkins;
    static RecordMap<&Models::CharacterUpgrade::Id> CharacterUpgrades; ///< such as "medic_level_2"
    static RecordMap<&Models::Weapon::Id> Weapons;
    static RecordMap<&Models::WeaponSkin::Id> WeaponSkins;
    static RecordMap<&Models::WeaponUpgrade::Id> WeaponUpgrades; ///< such as "saber_level_2"
    static RecordMap<&Models::Kit::Id> Kits;

    static RecordMap<&Models::Map::Id> Maps;
    static RecordMap<&Models::Prop::Id> Props;
    static RecordMap<&Models::Pickup::Id> Pickups;

    static RecordMap<&Models::League::Id> Leagues;
    static RecordMap<&Models::XpLevel::Id> XpLevels;                       ///< by the player's level
    static RecordMap<&Models::ItemUpgradeCost::Id> ItemUpgradeCosts;       ///< by the level that an item reaches
    static RecordMap<&Models::CardUpgradeXpValue::Id> CardUpgradeXpValues; ///< likewise

    static RecordMap<&Models::Crate::Id> Crates;
    static RecordMap<&Models::ThoriumPackage::Id> ThoriumPacks;
    static inline std::shared_ptr<Models::CardShop> CardShop; ///< the cards on offer; null before the login

    /// Whether players may choose a map: it is finished, or this is a debug build and it is being made.
    static bool IsMapAvailable(const Models::Map& map);

    /// How many stars can be earned in all missions.
    static int32_t GetTotalMissionStars();

    /// The league to show for that of a profile: players without one are shown in the lowest.
    static std::string GetLeagueName(const std::optional<std::string>& leagueId);
};
