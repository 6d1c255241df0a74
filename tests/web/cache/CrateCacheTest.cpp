#include "web/cache/GameDataFixture.h"

class CrateCacheTest : public GameDataFixture
{
};

TEST_F(CrateCacheTest, AnEarnedCrateTakesTheFirstFreeSlot)
{
    LogIn(R"("inventory":{"inventory_crates":[{"slot_id":0},{"slot_id":1},{"slot_id":3}]})");
    for (const auto* id : {"a", "b", "c"})
        GameDataManager::AddInventorySupplyCrate(id, "wooden");
    EXPECT_EQ(GameDataManager::InventoryCrates.size(), 5u);
    EXPECT_EQ(GameDataManager::InventoryCrates.At(2)->Id, "a");
    EXPECT_EQ(GameDataManager::InventoryCrates.At(4)->Id, "b");
    EXPECT_EQ(GameDataManager::InventoryCrates.At(4)->SlotId, 4);
    EXPECT_EQ(GameDataManager::InventoryCrates.At(4)->LeagueEarned, "global.league.bronze");
}

TEST_F(CrateCacheTest, ACrateIsUnlockedForItsTimeByTheServersClock)
{
    LogIn(R"("db_time":"2020-05-01T12:00:00","crates":[{"id":"wooden","unlock_seconds":3600}],)"
          R"("inventory":{"inventory_crates":[{"slot_id":0,"type":"wooden"},{"slot_id":2,"type":"wooden"},)"
          R"({"slot_id":3,"type":"unknown"}]})");
    RunFrames(1, 10);
    GameDataManager::ResetFreeCrateUnlockTime();
    EXPECT_EQ(GameDataManager::LastFreeCrateIssued, DateTime::Parse("2020-05-01T12:00:10"));

    for (const int32_t slot : {0, 1, 3})
        GameDataManager::StartUnlockingCrate(slot);
    EXPECT_FALSE(GameDataManager::CrateUnlocking());
    GameDataManager::StartUnlockingCrate(2);
    RunFrames(1, 3599);
    EXPECT_TRUE(GameDataManager::CrateUnlocking());
    RunFrames(1, 1);
    EXPECT_FALSE(GameDataManager::CrateUnlocking());
    EXPECT_TRUE(GameDataManager::InventoryCrates.At(2)->IsUnlocking);
}

TEST_F(CrateCacheTest, AnyWritingOfALeagueFindsItsContents)
{
    Models::Crate crate;
    for (const auto* key : {"Gold", "bronze", "gold"})
        crate.Leagues.push_back(std::make_shared<Models::CrateLeague>(key));
    EXPECT_EQ(GameDataManager::GetCrateLeague(crate, "Gold"), crate.Leagues[2]);
    EXPECT_EQ(GameDataManager::GetCrateLeague(crate, "None"), crate.Leagues[1]);
    EXPECT_FALSE(GameDataManager::GetCrateLeague(crate, "silver"));
}
