#include "engine/scene/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "journeys/Journey.h"
#include "menus/dock/DockNavUIViewController.h"
#include "profile/gains/PostGameUIItem.h"
#include "profile/gains/XPBarUIItem.h"
#include "profile/gains/XPPanelUIItem.h"
#include "web/cache/GameDataManager.h"
#include "web/login/AuthenticationManager.h"

class GainsTest : public Journey
{
protected:
    void SetUp() override { Begin(); }

    static Ref<DockNavUIViewController> Dock() { return DockNavUIViewController::Instance(); }
    static Models::Profile& Profile() { return *GameDataManager::Profile(); }

    /// Lets levels unlock these items and nothing else, whatever the catalogue says.
    static void UnlockOnly(const std::map<std::string, int32_t>& levels)
    {
        const auto lock = [&](const auto& items) {
            for (const auto& [id, item] : items)
                item->LevelLock = levels.contains(id) ? levels.at(id) : 0;
        };
        lock(GameDataManager::Weapons);
        lock(GameDataManager::Characters);
    }
};

TEST_F(GainsTest, MedalsLeadIntoTheHighestLeagueReachedAndNeverBelowZero)
{
    const struct
    {
        int Held, Gained, Medals;
        std::string League;
    } cases[] = {{500, 499, 999, "bronze"}, {500, 500, 1000, "silver"}, {500, 90000, 90500, "legendary"},
                 {410, -20, 390, "none"},   {1010, -20, 990, "bronze"}, {5, -20, 0, "none"}};
    m_FrameSeconds = 0.25; // several leagues pass in one frame
    for (const auto& each : cases)
    {
        Profile().Medals = each.Held;
        Profile().League = "bronze";
        GameDataManager::GainedMedals = each.Gained;
        for (int opening = 0; opening < 2; ++opening)
            Dock()->Object().Get<PostGameUIItem>()->PostGameCheck();
        Until("the count", [] { return GameDataManager::GainedMedals == 0; });
        Play(1);
        EXPECT_EQ(Profile().Medals, each.Medals);
        EXPECT_EQ(Profile().League, each.League);
    }
}

TEST_F(GainsTest, ExperienceIsBookedOnceWithAllItsLevelsHoweverTheCountEnds)
{
    const int fifthLevel = GameDataManager::XpLevels.At(5)->TotalXp;
    Dock()->GainXP(10);
    Dock()->GainXP(fifthLevel - 10);
    EXPECT_EQ(Profile().Xp, 10);

    Dock()->Object().SetActive(false);
    EXPECT_EQ(std::tie(Profile().Xp, Profile().Level), std::tuple(fifthLevel, 5));
    Dock()->Object().SetActive(true);
    Play(2);
    EXPECT_EQ(Profile().Xp, fifthLevel);
}

TEST_F(GainsTest, ALoginEndsWhatIsStillToBeCountedIn)
{
    GameDataManager::GainedMedals = 30;
    Dock()->Object().Get<PostGameUIItem>()->PostGameCheck();
    Dock()->GainXP(10);
    AuthenticationManager::Instance()->Relogin();
    SeeMenu();
    Play(4);
    EXPECT_EQ(std::tie(Profile().Xp, Profile().Medals), std::tuple(0, 0));
}

TEST_F(GainsTest, ANewLevelShowsWhatItUnlocksOneByOne)
{
    UnlockOnly({{"hound", 2}, {"medic", 2}});
    Dock()->GainXP(GameDataManager::XpLevels.At(2)->TotalXp);
    See(*GameDataManager::Weapons.At("hound")->Name);
    Tap("global.continue");
    See(*GameDataManager::Characters.At("medic")->Name);
    Hold(Key::Escape, 0.1); // the phone's back key
    SeeNo("window.level_up.title");
}

TEST_F(GainsTest, GainsWaitUntilTheTopBarIsSeenAndALevelForTheNextMenu)
{
    UnlockOnly({{"breaker", 2}, {"medic", 3}});
    const int experience = GameDataManager::XpLevels.At(3)->TotalXp;
    Tap("TopBar/Player");
    See("window.career.title");
    GameDataManager::GainedExperience = experience;
    Play(5);
    EXPECT_EQ(Profile().Xp, 0);
    Tap("Head/Back");
    See("Gains/Experience");
    SeeNo("Gains/Experience");
    Play(0.5);

    for (int match = 0; match < 2; ++match) // the first cuts the count short, the second begins before he has read it
    {
        GameManager::Instance()->LoadMainMenu();
        SeeMenu(); // the old one may show the same
        See("window.level_up.title");
    }
    EXPECT_EQ(std::tie(Profile().Xp, Profile().Level), std::tuple(experience, 3));
    See("Medic");
    Tap("global.continue");
    See("Icebreaker");
}

TEST_F(GainsTest, ALeagueThatIsReachedBehindAnotherScreenIsShownAfterwards)
{
    Profile().Medals = 990;
    GameDataManager::GainedMedals = 30;
    Play(2.5);
    Tap("TopBar/Player");
    Play(5);
    EXPECT_EQ(Profile().Medals, 990);
    Tap("Head/Back");
    Until("the count", [] { return Profile().Medals == 1020; });
    See("Silver");
}

/// The widgets for experience, which no screen that ships has.
class ExperienceWidgetsTest : public GainsTest
{
protected:
    void SetUp() override
    {
        GainsTest::SetUp();
        Write("templates/Experience.yaml", R"(
name: Experience
components:
  Canvas:
  XPBarUIItem: {m_EarnedXPBar: Earned, m_ExistingXPBar: Held, m_LevelText: Level, m_XPRemainingText: Left,
                m_XPEarnedText: Total, m_LevelUpEffect: Effect}
  XPPanelUIItem: {kills: Level, saves: Left, objectives: Left, total: Total, m_XpEarningLoopSound: XpLoop,
                  m_XpEarningLoopFinishedSound: XpFinished}
children:
- {name: Earned, components: {Image: }}
- {name: Held, components: {Image: }}
- {name: Level, components: {Label: }}
- {name: Left, components: {Label: }}
- {name: Total, components: {Label: }}
- {name: Effect, active: false}
)");
        m_Widgets = Resources::Load<Template>("Experience")->Instantiate();
    }

    std::string TextOf(std::string_view name) { return m_Widgets->Find(name)->Get<Label>()->Text(); }

    Ref<SceneObject> m_Widgets;
};

TEST_F(ExperienceWidgetsTest, TheBarCarriesOnlyTheRestOfAGainIntoTheNextLevel)
{
    const auto second = *GameDataManager::XpLevels.At(2);
    const auto bar = m_Widgets->Get<XPBarUIItem>();
    const int earned = second.TotalXp + second.XpToNextLevel / 2;
    bar->SetXPEarned(earned);
    bar->StartTask(bar->StartExpGain(earned));
    Play(2.5);
    EXPECT_EQ(TextOf("Level"), "LEVEL 2");
    EXPECT_NEAR(m_Widgets->Find("Earned")->Get<Image>()->Fill(), 0.5, 0.01);
    EXPECT_TRUE(m_Widgets->Find("Effect")->IsActiveSelf());
}

TEST_F(ExperienceWidgetsTest, ThePanelCountsLineByLineUntilATap)
{
    m_Widgets->Get<XPPanelUIItem>()->SetXPEarned({.KillsXp = 400, .XPEarned = 900});
    Play(0.3);
    EXPECT_EQ(TextOf("Level"), "400 XP");
    EXPECT_EQ(TextOf("Total"), "");
    Swipe({640, 360}, {640, 360}, 0.1);
    EXPECT_EQ(TextOf("Total"), "900 XP");
}
