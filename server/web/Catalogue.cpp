#include "server/web/Catalogue.h"

#include "engine/base/TypeOf.h"
#include "engine/scene/DataReader.h"
#include "match/maps/MapPlaces.h"
#include "server/web/MapRecords.h"
#include "web/records/SharedRules.h"

using namespace Velunor::Api::Models;

/// A character in the data. Levels are a rule there: each adds the growth to the properties.
struct CharacterEntry : Character
{
    CharacterProperties Properties;
    CharacterProperties Growth;
    std::shared_ptr<WeaponProperties> Attack; ///< of the infected

    DESCRIBE_AFTER(Character, CharacterEntry, Properties, Growth, Attack)
};

/// A weapon in the data.
struct WeaponEntry : Weapon
{
    WeaponProperties Properties;
    WeaponProperties Growth;

    DESCRIBE_AFTER(Weapon, WeaponEntry, Properties, Growth)
};

/// The levels of players in the data.
struct PlayerLevelRule
{
    int32_t Count = 0;
    int32_t FirstXp = 0;
    int32_t Growth = 0;

    DESCRIBE(PlayerLevelRule, Count, FirstXp, Growth)
};

/// All that the data files say together.
struct CatalogueData : GameCatalogue
{
    std::vector<CharacterEntry> Survivors;
    std::vector<CharacterEntry> Infected;
    std::vector<WeaponEntry> Arsenal;
    PlayerLevelRule PlayerLevels;

    DESCRIBE_AFTER(GameCatalogue, CatalogueData, Survivors, Infected, Arsenal, PlayerLevels)
};

/// Adds a growth to the numbers of a record, so many times.
static void Grow(const Type& type, void* record, void* growth, int times)
{
    for (const auto& field : type.Fields)
    {
        const auto& number = field.Holds();
        void* value = field.Address(record);
        const void* step = field.Address(growth);
        if (number.Is == Type::Kind::Integer)
            WriteInteger(number, value, ReadInteger(number, value) + times * ReadInteger(number, step));
        else if (number.Is == Type::Kind::Decimal)
            *static_cast<float*>(value) += static_cast<float>(times) * *static_cast<const float*>(step);
    }
}

/// Adds an item to the catalogue, and its properties at each of its levels.
template <class Item, class Upgrade, class Entry>
static void AddItem(ListOf<Item>& items, ListOf<Upgrade>& upgrades, Entry& entry)
{
    items.push_back(std::make_shared<Item>(entry));
    for (int level = 1; level <= entry.MaxUpgradeLevel; ++level)
    {
        const auto properties = std::make_shared<decltype(entry.Properties)>(entry.Properties);
        Grow(TypeOf<decltype(entry.Properties)>(), properties.get(), &entry.Growth, level - 1);
        upgrades.push_back(std::make_shared<Upgrade>(*entry.Id + "_level_" + std::to_string(level), properties));
    }
}

/// Adds the items that survivors own, which go as far as there are costs for their levels.
template <class Item, class Upgrade, class Entry>
static void AddOwnedItems(ListOf<Item>& items, ListOf<Upgrade>& upgrades, std::vector<Entry>& entries,
                          std::size_t levels)
{
    for (auto& entry : entries)
    {
        entry.AppearsInInventory = true;
        entry.MaxUpgradeLevel = static_cast<int32_t>(levels);
        AddItem(items, upgrades, entry);
    }
}

static void AddInfected(CatalogueData& data, CharacterEntry& infected)
{
    infected.MaxUpgradeLevel = 1;
    AddItem(data.Characters, data.CharacterUpgrades, infected);

    WeaponEntry attack;
    attack.Id = SharedRules::AttackOf(*infected.Id);
    attack.Name = infected.Name;
    attack.Prefab = *infected.Prefab + "Attack";
    attack.Type = "melee";
    attack.MaxUpgradeLevel = 1;
    attack.Properties = *infected.Attack;
    AddItem(data.Weapons, data.WeaponUpgrades, attack);
}

static void AddPlayerLevels(ListOf<XpLevel>& levels, const PlayerLevelRule& rule)
{
    int32_t total = 0;
    for (int level = 1; level <= rule.Count; ++level)
    {
        const int32_t next = level < rule.Count ? rule.FirstXp + (level - 1) * rule.Growth : 0;
        levels.push_back(std::make_shared<XpLevel>(level, total, next));
        total += next;
    }
}

GameCatalogue ReadCatalogue(const std::filesystem::path& folder, const std::filesystem::path& maps)
{
    CatalogueData data;
    for (const auto& file : std::filesystem::directory_iterator(folder))
        DataReader().Read(*DataNode::ReadFile(file.path()), TypeOf<CatalogueData>(), &data);

    AddOwnedItems(data.Characters, data.CharacterUpgrades, data.Survivors, data.ItemUpgradeCosts.size());
    AddOwnedItems(data.Weapons, data.WeaponUpgrades, data.Arsenal, data.ItemUpgradeCosts.size());
    for (auto& infected : data.Infected)
        AddInfected(data, infected);
    AddPlayerLevels(data.XpLevels, data.PlayerLevels);
    for (const auto& kit : data.Kits)
        kit->AppearsInInventory = true;
    for (const auto& map : data.Maps)
    {
        for (const auto& players : map->PlayerCountConfigurations)
            map->SupportedGameModes.push_back(*players->GameMode);
        AddPlaces(*map, MapPlaces::Read(*DataNode::ReadFile(maps / (*map->Id + ".yaml"))));
    }
    return data;
}
