#include "core/reports/StatsManager.h"

#include "engine/device/Device.h"
#include "ui/events/UIEvents.h"
#include "web/cache/GameDataFixture.h"

class StatsManagerTest : public GameDataFixture
{
protected:
    StatsManagerTest()
    {
        auto& analytics = Device::Current().Analytics;
        analytics.ReportDesign.Perform = [this](const std::string& id) { m_Events.push_back(id); };
        analytics.ReportResource.Perform = [this](CurrencyFlow flow, auto currency, float amount, auto type, auto id) {
            m_Events.push_back(
                Format("{0}{1} {2} {3} {4}", flow == CurrencyFlow::Source ? "+" : "-", amount, currency, type, id));
        };
    }

    std::vector<std::string> m_Events;
};

TEST_F(StatsManagerTest, OnlyTheFirstSessionCountsForNewcomers)
{
    for (const auto* session : {R"("session_count":1)", R"("session_count":2)"})
    {
        LogIn(session);
        StatsManager::Instance.Design.FTUE.ReachedArea(GameArea::PitArea);
        StatsManager::Instance.Design.FTUE.Skipped();
    }
    EXPECT_EQ(m_Events, (std::vector<std::string>{"FTUE:ReachedArea:PitArea", "FTUE:FinishedTraining:Skipped"}));
}

TEST_F(StatsManagerTest, MoneyIsToldWhenSomeChangesHands)
{
    LogIn(R"("thorium_packs":[{"id":"p1","credit_cost":5,"thorium_amount":80}])");
    const auto& economy = StatsManager::Instance.Economy;
    economy.ThoriumPurchase("unknown");
    economy.ThoriumPurchase("p1");
    economy.ExchangeCredits(50, 0);
    EXPECT_EQ(m_Events, (std::vector<std::string>{"+80 Thorium PackagePurchase p1", "-5 Credits PackagePurchase p1",
                                                  "StatsModuleEconomyPurchase:Thorium:p1",
                                                  "+50 Thorium ShopExchange ExchangeCredits"}));
}
