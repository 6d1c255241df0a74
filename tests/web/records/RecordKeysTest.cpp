/*
 * Checks the JSON keys of the web records in two ways. KeySearch starts at the root records,
 * follows the types of their fields down to all that they hold, and compares each key in
 * RECORD_KEYS with the one that the general rule makes of the member's name. The differences have
 * to match a written list exactly. Then a sample reply is read with the same keys, to show that
 * values arrive in their members, in nested records and lists too.
 */
#include "web/records/RecordKeys.h"

#include "engine/base/Json.h"
#include "web/records/Leaderboards.h"
#include "web/records/MatchResults.h"
#include "web/records/Player.h"
#include "web/records/ServerData.h"
#include "web/records/Session.h"

#include <gtest/gtest.h>
#include <set>

using namespace Velunor::Api::Models;

/// Goes through records and all that they hold.
struct KeySearch
{
    // All roots share the same two sets, so a record that several of them hold is still counted
    // once.
    template <class... Roots> void Visit() { (Visit(TypeOf<Roots>()), ...); }

    void Visit(const Type& type)
    {
        // It has no exceptions of its own, so it gives the keys that follow from the names alone.
        static const JsonKeys RULE{{}};
        // Lists and references are peeled off one layer a call, until a type without an element is
        // left.
        if (type.Element)
            return Visit(type.Element());
        // The insertion fails for a record that was met before, which also ends the walk where
        // records hold each other in a circle. Types from outside the namespace, such as strings
        // and numbers, have no keys to check.
        if (!type.Name.starts_with("Velunor") || !Records.insert(&type).second)
            return;
        const auto& keys = RECORD_KEYS.Of(type);
        EXPECT_EQ(std::set(keys.begin(), keys.end()).size(), keys.size()) << type.Name << " has one key twice";
        for (std::size_t i = 0; i < keys.size(); ++i)
        {
            // The fields of a base are listed in the derived record too. Their exceptions count
            // only where they're declared, so the base has to be visited itself for them to be
            // found.
            if (keys[i] != RULE.Of(type)[i] && type.Fields[i].Class == type.Name) // else its base has it
                Exceptions.insert(keys[i]);
            Visit(type.Fields[i].Holds());
        }
    }

    std::set<const Type*> Records;
    std::multiset<std::string> Exceptions; ///< the keys that don't follow from their members' names
};

TEST(RecordKeysTest, AllKeysFollowTheRuleButThoseThatTheServiceSpellsOtherwise)
{
    KeySearch search;
    search.Visit<ClanSearchResult, ClanDataCompact, CrateContents, CratePurchaseResponse, FriendList, GameModeSettings,
                 InventoryCharacterCard, InventoryCardUpgrade, InventoryOpenSupplyCrateResult, Leaderboards,
                 LeaderboardPlayerList, LeaderboardClanList, LeaderboardWeekly, TeleportDestination, MatchData,
                 WebAPIFinishedMatchData, SingleplayerScoreData, Player, PlayerWithConfig, RemoteProfile,
                 PlayerSearchResults, ServerDataContainer, AppConfig, PlayerSession, ApiAccountStatus, ForumNonce,
                 S3SignResponse, ErrorMessage, PurchaseResponseBase, PurchaseResponseCard, TradeSkin>();
    // A record that no root leads to is never compared. This count shows when one drops out of
    // reach, and it has to grow with each record that is added.
    EXPECT_EQ(search.Records.size(), 101u);
    // Repeats count, as two records each have an exception that is spelled "type". The order of
    // the list doesn't matter, since the set sorts it.
    EXPECT_EQ(search.Exceptions, (std::multiset<std::string>{"chat_cloud_appid",
                                                             "clan_id",
                                                             "clan_info",
                                                             "critical_blast_radius",
                                                             "db_time",
                                                             "game_cloud_appid",
                                                             "gamecenter_id",
                                                             "gameserver_settings",
                                                             "id",
                                                             "inventory_character_cards",
                                                             "inventory_character_skin_cards",
                                                             "inventory_character_skins",
                                                             "inventory_characters",
                                                             "inventory_contraband",
                                                             "inventory_crates",
                                                             "inventory_kits",
                                                             "inventory_weapon_cards",
                                                             "inventory_weapon_skin_cards",
                                                             "inventory_weapon_skins",
                                                             "inventory_weapons",
                                                             "last_leaderboard_reset",
                                                             "map_score_datas",
                                                             "medal_limit",
                                                             "member_limit",
                                                             "members",
                                                             "min_medals",
                                                             "navmesh",
                                                             "new_credit_balance",
                                                             "new_quantity",
                                                             "player_id",
                                                             "player_medal_count",
                                                             "propspawnpoints",
                                                             "scanner_aquire_secs",
                                                             "spawnpoints",
                                                             "teleport_type",
                                                             "type",
                                                             "type"}));
}

TEST(RecordKeysTest, AReplyFillsTheRecordsOfThePlayer)
{
    const auto player = ReadWebJson<Models::PlayerWithConfig>(
        R"({"db_time":"2019-01-05T13:45:10","id":"p1","inventory":{"inventory_crates":[{"slot_id":2}]},)"
        R"("profile":{"clan_info":{"medals":70,"members":[{"player_medal_count":"70"}]},"tdm_games":3},)"
        R"("pickups":[{"reporter_color":{"r":0.5,"g":1,"b":0,"a":0.25}}],)"
        R"("maps":[{"spawnpoints":[{"position":{"x":1,"y":-2.5,"z":3}}]}],)"
        R"("weapon_upgrades":[{"id":"saber_level_2","properties":{"scanner_aquire_secs":1.5}}]})",
        RECORD_KEYS);
    ASSERT_TRUE(player);
    EXPECT_EQ(player->Id, "p1");
    EXPECT_EQ(player->ServerTime, DateTime::Parse("2019-01-05T13:45:10"));
    EXPECT_EQ(player->Inventory->Crates.at(0)->SlotId, 2);
    // The member's medals come as text under a key of their own, beside the clan's medals, which
    // are a number.
    EXPECT_EQ(player->Profile->Clan->ClanMembers.at(0)->Medals, "70");
    EXPECT_EQ(player->Profile->TDMGames, 3);
    EXPECT_EQ(player->Pickups.at(0)->ReporterColor, (Colour{0.5f, 1, 0, 0.25f}));
    EXPECT_EQ(player->Maps.at(0)->SpawnPoints.at(0)->Position, glm::vec3(1, -2.5, 3));
    EXPECT_EQ(player->WeaponUpgrades.at(0)->Properties->ScannerAcquireSecs, 1.5);
    // The reply names no loadout, so the reference stays null.
    EXPECT_FALSE(player->Loadout);
}
