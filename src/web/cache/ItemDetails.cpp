#include "web/cache/ItemDetails.h"

#include "web/cache/GameDataManager.h"

static auto SkinOf(const auto& item, const auto& inventory, const auto& skins)
{
    const auto owned = inventory.Find(item.Id);
    return skins.Find(owned ? owned->SkinId : std::nullopt);
}

static int32_t LevelOf(const auto& item, const auto& inventory)
{
    const auto owned = inventory.Find(item.Id);
    return owned ? owned->Level : GameDataManager::FIRST_LEVEL;
}

static int32_t MaxLevelOf(const auto& owned, const auto& catalogue)
{
    const auto item = catalogue.Find(owned.Id);
    return item ? item->MaxUpgradeLevel : GameDataManager::FIRST_LEVEL;
}

static auto PropertiesOf(const auto& item, const auto& upgrades, std::string_view problem)
{
    const auto id = Format("{0}_level_{1}", item.Id, item.Level);
    const auto upgrade = upgrades.Find(id);
    if (!upgrade)
        Log::Error(Format(problem, id));
    return upgrade ? upgrade->Properties : nullptr;
}

std::shared_ptr<Models::CharacterSkin> ItemDetails::GetCurrentSkin(const Models::Character& character)
{
    return SkinOf(character, GameDataManager::InventoryCharacters, GameDataManager::CharacterSkins);
}

std::shared_ptr<Models::WeaponSkin> ItemDetails::GetCurrentSkin(const Models::Weapon& weapon)
{
    return SkinOf(weapon, GameDataManager::InventoryWeapons, GameDataManager::WeaponSkins);
}

int32_t ItemDetails::GetCurrentLevel(const Models::Character& character)
{
    return LevelOf(character, GameDataManager::InventoryCharacters);
}

int32_t ItemDetails::GetCurrentLevel(const Models::Weapon& weapon)
{
    return LevelOf(weapon, GameDataManager::InventoryWeapons);
}

int32_t ItemDetails::GetMaxLevel(const Models::LoadoutCharacter& character)
{
    return MaxLevelOf(character, GameDataManager::Characters);
}

int32_t ItemDetails::GetMaxLevel(const Models::LoadoutWeapon& weapon)
{
    return MaxLevelOf(weapon, GameDataManager::Weapons);
}

ItemDetails::UpgradeCost ItemDetails::GetUpgradeCost(const Models::Character& character)
{
    return GetUpgradeCost(GetCurrentLevel(character) + 1, character.MaxUpgradeLevel);
}

ItemDetails::UpgradeCost ItemDetails::GetUpgradeCost(const Models::Weapon& weapon)
{
    return GetUpgradeCost(GetCurrentLevel(weapon) + 1, weapon.MaxUpgradeLevel);
}

ItemDetails::UpgradeCost ItemDetails::GetUpgradeCost(const Models::LoadoutCharacter& character)
{
    return GetUpgradeCost(character.Level + 1, GetMaxLevel(character));
}

ItemDetails::UpgradeCost ItemDetails::GetUpgradeCost(const Models::LoadoutWeapon& weapon)
{
    return GetUpgradeCost(weapon.Level + 1, GetMaxLevel(weapon));
}

ItemDetails::UpgradeCost ItemDetails::GetUpgradeCost(int32_t level, int32_t maxLevel)
{
    const auto& costs = GameDataManager::ItemUpgradeCosts;
    return costs.At(std::min({level, maxLevel, static_cast<int32_t>(costs.size())}));
}

std::shared_ptr<Models::CharacterProperties>
ItemDetails::GetCharacterProperties(const Models::LoadoutCharacter& character)
{
    return PropertiesOf(character, GameDataManager::CharacterUpgrades,
                        "Cannot find character properties for character upgrade: {0}");
}

std::shared_ptr<Models::WeaponProperties> ItemDetails::GetWeaponProperties(const Models::LoadoutWeapon& weapon)
{
    return PropertiesOf(weapon, GameDataManager::WeaponUpgrades,
                        "Cannot find weapon properties for weapon uprade: {0}");
}

WeaponType ItemDetails::GetWeaponType(const std::optional<std::string>& weaponId)
{
    static constexpr auto LAUNCHER = "rocketlauncher"; // what the service calls them
    const auto weapon = GameDataManager::Weapons.Find(weaponId);
    const auto name = weapon ? weapon->Type.value_or("") : "";
    const auto type = name == LAUNCHER ? WeaponType::Launcher : EnumValue<WeaponType>(name, true);
    if (!type)
        Log::Error(Format("Couldn't find the weapon type for weapon:{0}", weaponId));
    return type.value_or(WeaponType::None);
}
