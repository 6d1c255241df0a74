#include "core/settings/PlayerPrefsUtil.h"
#include "engine/device/Device.h"
#include "web/cache/GameDataFixture.h"

class GameDataManagerTest : public GameDataFixture
{
};

TEST_F(GameDataManagerTest, ALoginGivesNewMapsInTheOrderOfItsLists)
{
    LogIn(R"("maps":[{"id":"quarry","name":"first"},{"id":"alley"},{"name":"lost"},{"id":"quarry"},{"id":"bay"}])");
    std::string order;
    for (const auto& [id, map] : GameDataManager::Maps)
        order += id + " ";
    EXPECT_EQ(order, "quarry alley bay ");
    EXPECT_EQ(GameDataManager::Maps.At("quarry")->Name, "first");
    EXPECT_EQ(
        TakeLog(LogType::Warning),
        (std::vector<std::string>{"Skipped a Velunor::Api::Models::Map whose id \"\" is missing or taken",
                                  "Skipped a Velunor::Api::Models::Map whose id \"quarry\" is missing or taken"}));

    const auto old = GameDataManager::Maps;
    LogIn(R"("maps":[{"id":"harbour"}])");
    EXPECT_TRUE(GameDataManager::Maps.Contains("harbour"));
    EXPECT_FALSE(GameDataManager::Maps.Contains("bay"));
    EXPECT_TRUE(old.Contains("bay"));
    EXPECT_EQ(old.size(), 3u);
}

TEST_F(GameDataManagerTest, ALoginSharesTheRecordsOfItsReply)
{
    int logins = 0;
    GameDataManager::OnLoggedIn.Add([&] { ++logins; });
    EXPECT_EQ(GameDataManager::PlayerName(), "");
    LogIn(R"("profile":{"id":"p7","name":"Wolf","last_free_crate_unlock_time":"2020-01-01T00:00:00"},)"
          R"("inventory":{"inventory_crates":[{"slot_id":3,"id":"c1"}],"inventory_weapon_cards":[{"id":"saber"}]})");
    EXPECT_EQ(logins, 1);
    EXPECT_EQ(GameDataManager::PlayerId, "p7");
    EXPECT_EQ(GameDataManager::PlayerName(), "Wolf");
    EXPECT_EQ(GameDataManager::InventoryCrates.At(3), GameDataManager::Player->Inventory->Crates.at(0));
    EXPECT_TRUE(GameDataManager::InventoryCards[CardType::Weapon].Contains("saber"));
    EXPECT_EQ(GameDataManager::LastFreeCrateIssued, DateTime::Parse("2020-01-01"));
    EXPECT_TRUE(GameDataManager::IsLeaderboardDirty);
}

TEST_F(GameDataManagerTest, AReplyThatLacksANeededPartChangesNothing)
{
    LogIn(R"("kits":[{"id":"mine"}])");
    for (const auto* missing :
         {R"("profile":null)", R"("profile":{"name":"x"})", R"("inventory":null)", R"("loadout":null)"})
        EXPECT_THROW(LogIn(std::string(R"("kits":[{"id":"other"}],)") + missing), ParseError) << missing;
    EXPECT_EQ(GameDataManager::PlayerId, "me");
    EXPECT_TRUE(GameDataManager::Kits.Contains("mine"));
}

TEST_F(GameDataManagerTest, TheLogIsKeptUpToItsLimit)
{
    LoadSettings("{DebugLogLimit: 2}");
    for (const auto* line : {"one", "two", "three"})
        Log::Warning(line);
    ASSERT_EQ(GameDataManager::DebugLog.Count(), 2);
    EXPECT_EQ(GameDataManager::DebugLog[0].Text, "two");
    EXPECT_EQ(GameDataManager::DebugLog[1].Type, LogType::Warning);
}

TEST_F(GameDataManagerTest, TheVersionOfTheHUDIsReadAtTheStartAndWhenAsked)
{
    PlayerPrefsUtil::SetInt(GameDataManager::HUD_VERSION_KEY, 3);
    LoadSettings("{DebugLogLimit: 1}");
    EXPECT_EQ(GameDataManager::StoredHUDVersion, 3);
    PlayerPrefsUtil::SetInt(GameDataManager::HUD_VERSION_KEY, 4);
    GameDataManager::UpdateHUDVersion();
    EXPECT_EQ(GameDataManager::StoredHUDVersion, 4);
}

TEST_F(GameDataManagerTest, TheLobbyIsFilteredByLeagueAndMode)
{
    LoadSettings("SQLLobbyFilters: {None: [n0, n1, n2], Gold: [g0, '', g2]}");
    using enum MatchmakingSearchCriteria;
    LogIn(R"("profile":{"id":"me","league":"gold"})");
    EXPECT_EQ(GameDataManager::GetSQLLobbyFilter(Discrete), "g0");
    EXPECT_EQ(GameDataManager::GetSQLLobbyFilter(Extended, GameMode::TeamDeathmatch), "g2 AND C1 = 5");
    EXPECT_EQ(GameDataManager::GetSQLLobbyFilter(Reduced, GameMode::Mayhem), "C1 = 4");
    EXPECT_EQ(GameDataManager::GetSQLLobbyFilter(Everyone, GameMode::Elimination), "C1 = 3");
    EXPECT_FALSE(GameDataManager::GetSQLLobbyFilter(Everyone));
    for (const auto* league : {R"("none")", R"("diamond")", "null"})
    {
        LogIn(Format(R"("profile":{{"id":"me","league":{0}}})", league));
        EXPECT_EQ(GameDataManager::GetSQLLobbyFilter(Reduced), "n1") << league;
    }
}

TEST_F(GameDataManagerTest, TheServiceKnowsThePlatformsByTheirNames)
{
    EXPECT_EQ(GameDataManager::GetPlatformString(), "android");
    Device::Current().Platform = PlatformKind::OSXPlayer;
    EXPECT_EQ(GameDataManager::GetPlatformString(), "macos");
    Device::Current().Platform = PlatformKind::LinuxPlayer;
    EXPECT_EQ(GameDataManager::GetPlatformString(), "unknown");
}
