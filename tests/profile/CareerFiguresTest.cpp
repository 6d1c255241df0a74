#include "profile/career/CareerFigures.h"

#include "core/GameFixture.h"
#include "core/text/LocalisationManager.h"
#include "web/cache/GameDataManager.h"

using namespace CareerFigures;

class CareerFiguresTest : public GameFixture
{
protected:
    static std::string ValueOf(const Figures& figures, const std::string& name)
    {
        const auto found = std::ranges::find(figures, "window.career." + name, &Figure::Key);
        return found == figures.end() ? "missing" : found->Value;
    }

    Models::Profile m_Profile;
};

TEST_F(CareerFiguresTest, TheFavouriteIsTheFirstModeWithTheMostGames)
{
    EXPECT_EQ(ValueOf(General(m_Profile), "favourite_mode"), LocalisationManager::Get("global.gamemode.none"));
    m_Profile.MayhemGames = 2;
    m_Profile.TDMGames = m_Profile.EliminationGames = 3;
    m_Profile.CreationDate = "2026-01-31T10:00:00Z";
    EXPECT_EQ(ValueOf(General(m_Profile), "favourite_mode"), LocalisationManager::Get("global.gamemode.elimination"));
    EXPECT_EQ(ValueOf(General(m_Profile), "games"), "8");
    EXPECT_EQ(ValueOf(General(m_Profile), "created"), "2026-01-31");
}

TEST_F(CareerFiguresTest, MayhemKillsAreSortedByTheirVictims)
{
    EXPECT_EQ(ValueOf(Mayhem(m_Profile), "kill_ratio"), "0.00");
    for (const auto* id : {"infected_hammer", "infected_hammer_super", "infected_crawler", "ranger"})
    {
        GameDataManager::Characters.Add(std::make_shared<Models::Character>(Models::Character{.Id = id}));
        m_Profile.MayhemKills.push_back(std::make_shared<Models::MayhemKillData>(2, id));
    }
    m_Profile.MayhemKills.push_back(std::make_shared<Models::MayhemKillData>(1, "unknown"));

    const MayhemTally tally(m_Profile);
    EXPECT_EQ(tally.Infected, (std::array{4, 0, 0, 0, 2}));
    EXPECT_EQ(tally.Survivors, 2);
    EXPECT_FLOAT_EQ(tally.StackedShare(1), 0.4f);
    EXPECT_FLOAT_EQ(tally.StackedShare(4), 0.6f);
    EXPECT_EQ(ValueOf(Mayhem(m_Profile), "kill_ratio"), "9.00");
    m_Profile.DeathsInMayhem = 4;
    EXPECT_EQ(ValueOf(Mayhem(m_Profile), "kill_ratio"), "2.25");
}
