#include "web/cache/GameDataManager.h"
#include "web/client/WebFixture.h"

class LeaderboardCacheTest : public WebFixture
{
protected:
    LeaderboardCacheTest()
    {
        GameDataManager::IsLeaderboardDirty = true;
        m_Answer = [this](const auto&, auto& response) {
            ++m_Requests;
            response.set_content(m_Reply, "application/json");
        };
    }

    /// Updates the leaderboards and gives what the caller is told.
    static bool Update()
    {
        std::optional<bool> told;
        GameDataManager::UpdateLeaderboards([&](bool isLoaded) { told = isLoaded; });
        EXPECT_TRUE(WaitFor([&] { return told.has_value(); }));
        return told.value_or(false);
    }

    std::string m_Reply = R"({"global_leaderboard":[{"player_id":"a","medals":500},{"player_id":"b","medals":300},)"
                          R"({"player_id":"c","medals":500},{"player_id":"d","medals":700}],)"
                          R"("clan_leaderboard":[{"clan_id":"clan"}]})";
    std::atomic<int> m_Requests = 0;
};

TEST_F(LeaderboardCacheTest, TheMostMedalsComeFirst)
{
    EXPECT_TRUE(Update());
    std::string order;
    for (const auto& entry : GameDataManager::TopPlayers)
        order += *entry->Id;
    EXPECT_EQ(order, "dacb");
    EXPECT_EQ(GameDataManager::ClansLeaderboard.at(0)->Id, "clan");

    EXPECT_TRUE(Update());
    EXPECT_EQ(m_Requests, 1);
}

TEST_F(LeaderboardCacheTest, AFailureKeepsTheOldListsAndTheNextCallTriesAgain)
{
    EXPECT_TRUE(Update());
    const auto reply = std::exchange(m_Reply, "");
    GameDataManager::IsLeaderboardDirty = true;
    EXPECT_FALSE(Update());
    EXPECT_EQ(TakeLog(LogType::Warning).size(), 1u);
    EXPECT_EQ(GameDataManager::TopPlayers.size(), 4u);

    m_Reply = reply;
    EXPECT_TRUE(Update());
    EXPECT_EQ(m_Requests, 3);
}

TEST_F(LeaderboardCacheTest, AnAnswerFromBeforeANewLoginIsDropped)
{
    std::optional<bool> told;
    GameDataManager::UpdateLeaderboards([&](bool isLoaded) { told = isLoaded; });
    GameDataManager::SessionToken = "another";
    EXPECT_TRUE(WaitFor([&] { return told.has_value(); }));
    EXPECT_EQ(told, false);
    EXPECT_TRUE(GameDataManager::TopPlayers.empty());
    EXPECT_TRUE(Update());
}
