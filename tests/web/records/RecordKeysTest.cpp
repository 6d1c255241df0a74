#include "web/records/RecordKeys.h"

#include "engine/base/Json.h"
#include "web/records/Leaderboards.h"
#include "web/records/Player.h"
#include "web/records/ServerData.h"
#include "web/records/Session.h"

#include <gtest/gtest.h>
#include <set>

namespace Models = Velunor::Api::Models;

/// Collects the members of a record, and of those that it holds, whose keys don't follow from their names.
static void FindExceptions(const Type& type, std::set<std::string>& exceptions)
{
    static const JsonKeys RULE{{}};
    if (type.Element)
        return FindExceptions(type.Element(), exceptions);
    const auto& keys = RECORD_KEYS.Of(type);
    EXPECT_EQ(std::set(keys.begin(), keys.end()).size(), keys.size()) << type.Name << " has two members for one key";
    for (std::size_t i = 0; i < keys.size(); ++i)
    {
        const auto& field = type.Fields[i];
        if (keys[i] != RULE.Of(type)[i])
            exceptions.insert(std::string(field.Class) + "::" + std::string(field.Name));
        FindExceptions(field.Holds(), exceptions);
    }
}

TEST(RecordKeysTest, EveryExceptionBelongsToAMember)
{
    std::set<std::string> exceptions;
    for (const auto* type :
         {&TypeOf<Models::AppConfig>(), &TypeOf<Models::PlayerWithConfig>(), &TypeOf<Models::Leaderboards>(),
          &TypeOf<Models::InventoryCardUpgrade>(), &TypeOf<Models::PurchaseResponseCard>(),
          &TypeOf<Models::CratePurchaseResponse>(), &TypeOf<Models::TeleportDestination>(),
          &TypeOf<Models::ServerDataContainer>(), &TypeOf<Models::SingleplayerScoreData>()})
        FindExceptions(*type, exceptions);
    EXPECT_EQ(exceptions.size(), 37u) << testing::PrintToString(exceptions);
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
    EXPECT_EQ(player->Profile->Clan->ClanMembers.at(0)->Medals, "70");
    EXPECT_EQ(player->Profile->TDMGames, 3);
    EXPECT_EQ(player->Pickups.at(0)->ReporterColor, (Colour{0.5f, 1, 0, 0.25f}));
    EXPECT_EQ(player->Maps.at(0)->SpawnPoints.at(0)->Position, glm::vec3(1, -2.5, 3));
    EXPECT_EQ(player->WeaponUpgrades.at(0)->Properties->ScannerAcquireSecs, 1.5);
    EXPECT_FALSE(player->Loadout);
}
