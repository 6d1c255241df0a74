#pragma once

#include "web/RecordMap.h"
#include "web/records/Player.h"

/// What the game is made of.
class CatalogueCache
{
public:
    static inline RecordMap<&Models::Character::Id> Characters;
    static inline RecordMap<&Models::CharacterSkin::Id> CharacterSkins;
    static inline RecordMap<&Models::CharacterUpgrade::Id> CharacterUpgrades; ///< such as "medic_level_2"
    static inline RecordMap<&Models::Weapon::Id> Weapons;
    static inline RecordMap<&Models::WeaponSkin::Id> WeaponSkins;
    static inline RecordMap<&Models::WeaponUpgrade::Id> WeaponUpgrades; ///< such as "saber_level_2"
    static inline RecordMap<&Models::Kit::Id> Kits;

    static inline RecordMap<&Models::Map::Id> Maps;
    static inline RecordMap<&Models::Prop::Id> Props;
    static inline RecordMap<&Models::Pickup::Id> Pickups;

    static inline RecordMap<&Models::League::Id> Leagues;
    static inline RecordMap<&Models::XpLevel::Id> XpLevels;                       ///< by the player's level
    static inline RecordMap<&Models::ItemUpgradeCost::Id> ItemUpgradeCosts;       ///< by the level that an item reaches
    static inline RecordMap<&Models::CardUpgradeXpValue::Id> CardUpgradeXpValues; ///< likewise

    static inline RecordMap<&Models::Crate::Id> Crates;
    static inline RecordMap<&Models::ThoriumPackage::Id> ThoriumPacks;
    static inline std::shared_ptr<Models::CardShop> CardShop; ///< the cards on offer; null before the login

    /// Whether players may choose a map: it is finished, or this is a debug build and it is being made.
    static bool IsMapAvailable(const Models::Map& map);

    /// How many stars can be earned in all missions.
    static int32_t GetTotalMissionStars();

    /// The league to show for that of a profile: players without one are shown in the lowest.
    static std::string GetLeagueName(const std::optional<std::string>& leagueId);
};
