#include "server/web/Catalogue.h"

#include "net/protocol/MatchEnumerations.h"
#include "web/records/RecordEnumerations.h"

#include <gtest/gtest.h>
#include <set>

using namespace Velunor::Api::Models;

using Ids = std::set<std::string>;

class CatalogueTest : public testing::Test
{
protected:
    /// The ids of some records, none of which may come twice.
    template <class Record> static Ids IdsOf(const ListOf<Record>& records)
    {
        Ids ids;
        for (const auto& record : records)
            EXPECT_TRUE(ids.insert(record->Id.value()).second) << *record->Id << " comes twice";
        return ids;
    }

    /// Expects that all ids are among others.
    static void ExpectKnown(const Ids& ids, const Ids& all)
    {
        for (const auto& id : ids)
            EXPECT_TRUE(all.contains(id)) << id;
    }

    /// Whether the ids are 1, 2, 3 and so on.
    template <class Record> static bool HasNoGaps(const ListOf<Record>& rows)
    {
        int32_t next = 1;
        return std::ranges::all_of(rows, [&](const auto& row) { return row->Id == next++; });
    }

    /// Expects an upgrade for every level of every item, and no other.
    template <class Item, class Upgrade>
    static void ExpectLevels(const ListOf<Item>& items, const ListOf<Upgrade>& upgrades)
    {
        Ids expected;
        for (const auto& item : items)
            for (int level = 1; level <= item->MaxUpgradeLevel; ++level)
                expected.insert(*item->Id + "_level_" + std::to_string(level));
        EXPECT_EQ(IdsOf(upgrades), expected);
    }

    const PlayerWithConfig m_Game = ReadCatalogue("server/catalogue", "assets/maps");
};

TEST_F(CatalogueTest, WhatTheGameAsksForByNameIsThere)
{
    ExpectKnown({"infected_idd_soldier", "infected_crawler", "infected_screamer", "infected_slave", "infected_hunter",
                 "infected_hammer", "infected_crawler_super", "infected_screamer_super", "infected_slave_super",
                 "infected_hunter_super", "infected_hammer_super"},
                IdsOf(m_Game.Characters));
    ExpectKnown({"saber"}, IdsOf(m_Game.Weapons));
    ExpectKnown({"standard_ied", "standard_teleport"}, IdsOf(m_Game.Kits));
    ExpectKnown({"training_ground", "stadium"}, IdsOf(m_Game.Maps));
    ExpectKnown({"fuel_rod"}, IdsOf(m_Game.Pickups));
    ExpectKnown({"free_crate"}, IdsOf(m_Game.Crates));
    EXPECT_EQ(IdsOf(m_Game.Props), (Ids{"door_arctic", "drop_ship", "drop_zone", "explosive_gas", "fuel_container",
                                        "hit_target", "teleporter"}));
    EXPECT_EQ(IdsOf(m_Game.Leagues), (Ids{"bronze", "silver", "gold", "champion", "legendary"}));
    const auto weapons = IdsOf(m_Game.Weapons);
    for (const auto& character : m_Game.Characters)
        EXPECT_EQ(character->Id->starts_with("infected"), weapons.contains(*character->Id + "_attack"))
            << *character->Id;
}

TEST_F(CatalogueTest, EveryLevelIsThere)
{
    ExpectLevels(m_Game.Characters, m_Game.CharacterUpgrades);
    ExpectLevels(m_Game.Weapons, m_Game.WeaponUpgrades);
    EXPECT_TRUE(HasNoGaps(m_Game.XpLevels));
    EXPECT_TRUE(HasNoGaps(m_Game.ItemUpgradeCosts));
    EXPECT_TRUE(HasNoGaps(m_Game.CardUpgradeXpValues));
    EXPECT_EQ(m_Game.CardUpgradeXpValues.size(), m_Game.ItemUpgradeCosts.size());
    for (std::size_t i = 1; i < m_Game.XpLevels.size(); ++i)
        EXPECT_EQ(m_Game.XpLevels[i]->TotalXp, m_Game.XpLevels[i - 1]->TotalXp + m_Game.XpLevels[i - 1]->XpToNextLevel);
}

TEST_F(CatalogueTest, EveryItemWorksAtEveryLevel)
{
    const Ids reticles{"NoReticle", "SmartReticle", "ScoopReticle", "SpreadReticle", "FocusReticle"};
    for (const auto& weapon : m_Game.Weapons)
        EXPECT_TRUE(weapon->Type == "rocketlauncher" || EnumValue<WeaponType>(*weapon->Type, true)) << *weapon->Id;
    for (const auto& upgrade : m_Game.WeaponUpgrades)
    {
        const auto& weapon = *upgrade->Properties;
        EXPECT_TRUE(weapon.DamagePerProjectile > 0 && weapon.RoundsPerMinute > 0 && weapon.ProjectilesPerShot > 0 &&
                    weapon.MovementModifier > 0 && weapon.Range > 0 && weapon.Spread >= 0 &&
                    reticles.contains(weapon.ReticleType.value_or("")))
            << *upgrade->Id;
        EXPECT_TRUE(weapon.MagSize == 0 || (weapon.ReloadTimeSecs > 0 && weapon.InitialMagCount > 0 &&
                                            weapon.InitialMagCount < weapon.MaxMagCount))
            << *upgrade->Id;
        EXPECT_TRUE(weapon.ScannerMaxLocks == 0 || weapon.ScannerLockSecs > 0) << *upgrade->Id;
    }
    const auto pickups = IdsOf(m_Game.Pickups);
    for (const auto& upgrade : m_Game.CharacterUpgrades)
    {
        const auto& character = *upgrade->Properties;
        EXPECT_TRUE(character.MaxHealth > 0 && character.Mobility > 0) << *upgrade->Id;
        EXPECT_TRUE(!character.KillRewardPickup || pickups.contains(*character.KillRewardPickup)) << *upgrade->Id;
    }
    for (const auto& kit : m_Game.Kits)
        EXPECT_TRUE(kit->Properties->EmissionType == "Place" || kit->Properties->EmissionType == "Throw") << *kit->Id;
}

TEST_F(CatalogueTest, SkinsAndCardsAreOfItemsThatExist)
{
    const auto characters = IdsOf(m_Game.Characters);
    const auto weapons = IdsOf(m_Game.Weapons);
    Ids rarities{"Common"};
    for (const auto& skin : m_Game.CharacterSkins)
    {
        ExpectKnown({*skin->CharacterId}, characters);
        EXPECT_TRUE(EnumValue<Rarity>(*skin->Rarity)) << *skin->Id;
        rarities.insert(*skin->Rarity);
    }
    for (const auto& skin : m_Game.WeaponSkins)
    {
        ExpectKnown({*skin->WeaponId}, weapons);
        rarities.insert(*skin->Rarity);
    }
    Ids items;
    for (const auto& kind : {characters, weapons, IdsOf(m_Game.CharacterSkins), IdsOf(m_Game.WeaponSkins)})
        for (const auto& id : kind)
            EXPECT_TRUE(items.insert(id).second) << "cards of " << id << " could be of two items";

    for (const auto& crate : m_Game.Crates)
    {
        Ids leagues;
        for (const auto& terms : crate->Leagues)
        {
            leagues.insert(*terms->Key);
            int cards = 0;
            for (const auto& guaranteed : terms->GuaranteedCards)
            {
                cards += guaranteed->Quantity;
                ExpectKnown({*guaranteed->Type}, rarities);
            }
            EXPECT_EQ(terms->TotalCards, cards) << *crate->Id << " of " << *terms->Key;
            EXPECT_EQ(crate->UniquePrizes, static_cast<int>(terms->GuaranteedCards.size()) + 1) << *crate->Id;
            EXPECT_TRUE(terms->ThoriumRange.size() == 2 && terms->ThoriumRange[0] <= terms->ThoriumRange[1])
                << *crate->Id;
        }
        EXPECT_EQ(leagues, IdsOf(m_Game.Leagues)) << *crate->Id;
    }
}

TEST_F(CatalogueTest, EveryModeHasAMap)
{
    std::set<GameMode> modes;
    for (const auto& map : m_Game.Maps)
    {
        EXPECT_TRUE(EnumValue<MapStatus>(*map->Status)) << *map->Id;
        for (const auto& players : map->PlayerCountConfigurations)
        {
            const auto mode = EnumValue<GameMode>(*players->GameMode);
            ASSERT_TRUE(mode && players->MinimumPlayers <= players->MaximumPlayers) << *map->Id;
            if (map->Status == "Production")
                modes.insert(*mode);
        }
    }
    EXPECT_EQ(modes.size(), ENUM_ENTRIES<GameMode>.size() - 1); // all but None
}

TEST_F(CatalogueTest, ANewPlayerOwnsWhatTheLoadoutTakes)
{
    const auto& owned = *m_Game.Inventory;
    ExpectKnown(IdsOf(owned.Characters), IdsOf(m_Game.Characters));
    ExpectKnown(IdsOf(owned.CharacterSkins), IdsOf(m_Game.CharacterSkins));
    ExpectKnown(IdsOf(owned.Weapons), IdsOf(m_Game.Weapons));
    ExpectKnown(IdsOf(owned.Kits), IdsOf(m_Game.Kits));
    for (const auto& crate : owned.Crates)
        ExpectKnown({*crate->Type}, IdsOf(m_Game.Crates));

    const auto& loadout = *m_Game.Loadout;
    ExpectKnown({*loadout.Character->Id}, IdsOf(owned.Characters));
    ExpectKnown({*loadout.MeleeWeapon->Id, *loadout.PrimaryWeapon->Id, *loadout.SecondaryWeapon->Id},
                IdsOf(owned.Weapons));
    ExpectKnown({*loadout.Kit->Id}, IdsOf(owned.Kits));
}
