#include "web/cache/CatalogueCache.h"

#include "core/settings/Settings.h"
#include "web/records/SharedRules.h"

RecordMap<&Models::Character::Id> CatalogueCache::Characters;
RecordMap<&Models::CharacterSkin::Id> CatalogueCache::CharacterSkins;
RecordMap<&Models::CharacterUpgrade::Id> CatalogueCache::CharacterUpgrades;
RecordMap<&Models::Weapon::Id> CatalogueCache::Weapons;
RecordMap<&Models::WeaponSkin::Id> CatalogueCache::WeaponSkins;
RecordMap<&Models::WeaponUpgrade::Id> CatalogueCache::WeaponUpgrades;
RecordMap<&Models::Kit::Id> CatalogueCache::Kits;
RecordMap<&Models::Map::Id> CatalogueCache::Maps;
RecordMap<&Models::Prop::Id> CatalogueCache::Props;
RecordMap<&Models::Pickup::Id> CatalogueCache::Pickups;
RecordMap<&Models::League::Id> CatalogueCache::Leagues;
RecordMap<&Models::XpLevel::Id> CatalogueCache::XpLevels;
RecordMap<&Models::ItemUpgradeCost::Id> CatalogueCache::ItemUpgradeCosts;
RecordMap<&Models::CardUpgradeXpValue::Id> CatalogueCache::CardUpgradeXpValues;
RecordMap<&Models::Crate::Id> CatalogueCache::Crates;
RecordMap<&Models::ThoriumPackage::Id> CatalogueCache::ThoriumPacks;

bool CatalogueCache::IsMapAvailable(const Models::Map& map)
{
    return map.Status == EnumName(MapStatus::Production) ||
           (map.Status == EnumName(MapStatus::Development) && Settings::Deployment()->IsDebugBuild);
}

int32_t CatalogueCache::GetTotalMissionStars()
{
    int32_t stars = 0;
    for (const auto& [id, map] : Maps)
    {
        const auto& modes = map->SupportedGameModes;
        if (IsMapAvailable(*map) && std::ranges::find(modes, EnumName(GameMode::Scavenge)) != modes.end())
            stars += SharedRules::MISSION_STARS;
    }
    return stars;
}

std::string CatalogueCache::GetLeagueName(const std::optional<std::string>& leagueId)
{
    return Models::IsEmpty(leagueId) || leagueId == "none" ? "bronze" : *leagueId;
}
