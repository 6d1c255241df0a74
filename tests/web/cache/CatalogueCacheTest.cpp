#include "web/cache/GameDataFixture.h"

class CatalogueCacheTest : public GameDataFixture
{
protected:
    CatalogueCacheTest()
    {
        LogIn(R"("maps":[{"id":"a","status":"Production","supported_game_modes":["Elimination","Scavenge"]},)"
              R"({"id":"b","status":"production","supported_game_modes":["Scavenge"]},)"
              R"({"id":"c","status":"Production","supported_game_modes":["Mayhem"]},)"
              R"({"id":"d","status":"Development","supported_game_modes":["Scavenge"]}],)"
              R"("single_player_scores":[{"map":"a","stars":3},{"map":"b","stars":2},{"map":"c","stars":0}])");
    }
};

TEST_F(CatalogueCacheTest, MissionsOnFinishedMapsHaveStars)
{
    LoadSettings("{DebugLogLimit: 1}");
    EXPECT_EQ(GameDataManager::GetTotalMissionStars(), 3);
    EXPECT_EQ(GameDataManager::GetEarnedMissionStars(), 5);
}

TEST_F(CatalogueCacheTest, ADebugBuildAlsoHasMapsInTheMaking)
{
    LoadSettings("{DebugLogLimit: 1}", "{IsDebugBuild: true}");
    EXPECT_EQ(GameDataManager::GetTotalMissionStars(), 6);
}

TEST_F(CatalogueCacheTest, PlayersWithoutALeagueAreShownInTheLowest)
{
    EXPECT_EQ(GameDataManager::GetLeagueName({}), "bronze");
    EXPECT_EQ(GameDataManager::GetLeagueName(""), "bronze");
    EXPECT_EQ(GameDataManager::GetLeagueName("none"), "bronze");
    EXPECT_EQ(GameDataManager::GetLeagueName("gold"), "gold");
}
