#include "core/GameFixture.h"
#include "engine/device/Device.h"
#include "menus/badges/NotificationBadgeController.h"
#include "menus/badges/NotificationBadgeUIItem.h"
#include "menus/broadcast/ReplayManager.h"
#include "menus/matchmaking/MatchmakingSearch.h"
#include "menus/missions/Mission.h"
#include "menus/reminders/NotificationsManager.h"
#include "web/cache/GameDataManager.h"

class MenuRulesTest : public GameFixture
{
protected:
    static Ref<NotificationBadgeUIItem> Marker(const std::string& id, UITag tag)
    {
        return NotificationBadgeController::Instance()->RequestBadge(id, tag);
    }

    static bool IsLit(const Ref<NotificationBadgeUIItem>& marker)
    {
        return marker->Object().Find("Dot")->IsActiveSelf();
    }
};

TEST_F(MenuRulesTest, ASearchWidensWhileManyPlayAndAtLastGivesUp)
{
    const auto attempts = [](MatchmakingSearchCriteria first, int playersOnline) {
        int count = 1;
        for (MatchmakingSearch search(first); search.Retry(playersOnline);)
            ++count;
        return count;
    };
    EXPECT_EQ(attempts(MatchmakingSearchCriteria::Everyone, 1000), 3);
    EXPECT_EQ(attempts(MatchmakingSearchCriteria::Discrete, 1000), 12);
    EXPECT_EQ(attempts(MatchmakingSearchCriteria::Discrete, 5), 3);

    GameDataManager::Player->Profile = std::make_shared<Models::Profile>();
    for (const auto& [league, index] : {std::pair("gold", 3), {"none", 0}, {"wood", 6}, {"", 6}})
    {
        GameDataManager::Profile()->League = league;
        EXPECT_EQ(MatchmakingSearch::LeagueIndex(), index) << league;
    }
}

TEST_F(MenuRulesTest, AStarUnlocksTheNextMission)
{
    for (const auto& [id, order, status, stars] : {std::tuple("late", "9", "ComingSoon", 3),
                                                   {"stadium", "1", "Production", 0},
                                                   {"won", "10", "Production", 2},
                                                   {"unfinished", "11", "Development", 0},
                                                   {"next", "2", "Production", 0}})
    {
        GameDataManager::Maps.Add(std::make_shared<Models::Map>(
            Models::Map{.Id = id, .SupportedGameModes = {"Scavenge"}, .Status = status, .SortOrder = order}));
        GameDataManager::SinglePlayScores.Add(std::make_shared<Models::SinglePlayScore>(id, stars));
    }

    std::string chain;
    for (const auto& mission : Mission::Chain())
        chain += *mission.Map->Id + (mission.IsUnlocked ? " " : "(locked) ");
    EXPECT_EQ(chain, "stadium won next late(locked) ");
}

TEST_F(MenuRulesTest, ABadgeLightsWhatLeadsToItUntilItHasBeenSeen)
{
    GameDataManager::OnBadgeAdded("frost", UITag::Inventory, "sexton");
    GameDataManager::OnBadgeAdded("frost", UITag::Friends, "");
    StartManagers();

    const auto page = Marker("", UITag::Inventory);
    EXPECT_TRUE(IsLit(page));
    EXPECT_TRUE(IsLit(Marker("sexton", UITag::Inventory)));
    EXPECT_FALSE(IsLit(Marker("", UITag::Friends)));

    const auto tile = Marker("other", UITag::Inventory);
    tile->Setup("frost", UITag::Inventory);
    tile->SetToManual();
    RunFrames(3, 0.3);
    EXPECT_TRUE(IsLit(tile) && IsLit(page));

    EXPECT_TRUE(IsLit(Marker("frost", UITag::Inventory)));
    RunFrames(5, 0.3);
    EXPECT_FALSE(IsLit(tile) || IsLit(page));
}

TEST_F(MenuRulesTest, ThePhoneGetsOnlyTheRemindersThatAreStillDue)
{
    std::vector<LocalNotification> scheduled;
    Device::Current().Notifications.Schedule.Perform = [&](const LocalNotification& each) {
        scheduled.push_back(each);
    };
    Device::Current().Notifications.CancelAll.Perform = [&] { scheduled.clear(); };

    const auto manager = NotificationsManager::Instance();
    manager->Initialize();
    manager->ScheduleFreeCrate(100);
    manager->ScheduleFreeCrate(600);
    manager->ScheduleCrateOpening("past", -1);
    manager->ScheduleCrateOpening("opened early", 600);
    manager->RemoveCrateOpening("opened early");

    manager->ScheduleAllPending();
    ASSERT_EQ(scheduled.size(), 1u);
    EXPECT_NEAR(scheduled[0].DelaySeconds, 600, 5);
    manager->ClearAllTimed();
    EXPECT_TRUE(scheduled.empty());
}

TEST_F(MenuRulesTest, OnlyTheEditorBroadcasts)
{
    for (const bool isEditor : {false, true})
    {
        Device::Current().IsEditor = isEditor;
        StartManagers();
        int changes = 0;
        ReplayManager::Instance()->OnChanged.AddEvent([&](const Ref<ReplayManager>&) { ++changes; });
        ReplayManager::Instance()->StartBroadcasting();
        EXPECT_EQ(ReplayManager::Instance()->IsBroadcasting(), isEditor);
        EXPECT_EQ(changes, isEditor ? 1 : 0);
    }
}
