#include "core/settings/PlayerPrefsUtil.h"
#include "engine/scene/SceneFixture.h"
#include "web/cache/ChatHistory.h"

/// A message as the chat has them.
struct ProbeMessage
{
    std::string Body;
    std::optional<std::string> SenderPlayerId;
    std::optional<std::string> RecipientPlayerId;

    DESCRIBE(ProbeMessage, Body, SenderPlayerId, RecipientPlayerId)
};

class PlayerHistoryTest : public SceneFixture
{
protected:
    PlayerHistoryTest() { GameDataManager::PlayerId = "me"; }

    static std::string RecentPlayers()
    {
        std::string players;
        for (const auto& [id, name] : GameDataManager::GetRecentPlayers())
            players += Format("{0}:{1} ", id, name);
        return players;
    }
};

TEST_F(PlayerHistoryTest, PlayersMetAgainBecomeTheLatest)
{
    EXPECT_EQ(RecentPlayers(), "");
    GameDataManager::AddToRecentPlayers({{"a", "Ann"}, {"b", "Ben"}, {"c", "Cem"}});
    GameDataManager::AddToRecentPlayers({{"b", "Benno"}, {"d", "Dora"}, {"me", "Me"}});
    EXPECT_EQ(RecentPlayers(), "a:Ann c:Cem b:Benno d:Dora ");
    EXPECT_EQ(PlayerPrefsUtil::GetString("RecentPlayers").substr(0, 57),
              R"({"RecentPlayerList":[{"PlayerId":"a","PlayerName":"Ann"},)");

    PlayerPrefsUtil::SetString("RecentPlayers", R"({"RecentPlayerList":[{"PlayerId":""},{"PlayerId":"me"}]})");
    EXPECT_EQ(RecentPlayers(), "");
}

TEST_F(PlayerHistoryTest, TheOldestPlayersAreForgotten)
{
    GameDataManager::PlayerNames crowd;
    for (int i = 0; i < 60; ++i)
        crowd[std::to_string(i)] = "x";
    GameDataManager::AddToRecentPlayers(crowd);
    EXPECT_EQ(GameDataManager::GetRecentPlayers().size(), 50u);
    GameDataManager::AddToRecentPlayers({{"me", "Me"}});
    EXPECT_EQ(GameDataManager::GetRecentPlayers().size(), 49u);
    EXPECT_EQ(GameDataManager::GetRecentPlayers().begin()->first, "11");
}

TEST_F(PlayerHistoryTest, AFriendsLastMessagesComeBackToTheSamePlayer)
{
    std::vector<ProbeMessage> messages;
    for (int i = 1; i <= 75; ++i)
        messages.push_back({std::to_string(i), i % 2 ? "me" : "friend", i % 2 ? "friend" : "me"});
    GameDataManager::SaveChatHistory("friend", messages);
    GameDataManager::SaveChatHistory("friend", std::vector<ProbeMessage>());

    const auto stored = GameDataManager::GetChatHistory<ProbeMessage>("friend");
    ASSERT_EQ(stored.size(), 50u);
    EXPECT_EQ(stored.front().Body, "26");
    EXPECT_EQ(stored.back().Body, "75");
    EXPECT_TRUE(GameDataManager::GetChatHistory<ProbeMessage>("").empty());

    GameDataManager::PlayerId = "other player of the device";
    EXPECT_TRUE(GameDataManager::GetChatHistory<ProbeMessage>("friend").empty());
    GameDataManager::SaveChatHistory("friend", std::vector<ProbeMessage>{{"his", "friend", GameDataManager::PlayerId}});
    EXPECT_EQ(GameDataManager::GetChatHistory<ProbeMessage>("friend").size(), 1u);
    GameDataManager::PlayerId = "me";
    EXPECT_EQ(GameDataManager::GetChatHistory<ProbeMessage>("friend").size(), 50u);
}
