#include "core/text/GUIUtil.h"

#include "core/text/LocalisationFixture.h"
#include "core/util/EnumUtil.h"

/// Has the English texts that ship.
class GUIUtilTest : public LocalisationFixture
{
protected:
    GUIUtilTest()
    {
        Resources::AddFolder("assets");
        m_Manager->Load("locale_en");
    }
};

TEST_F(GUIUtilTest, TimesAreCutToWholeUnits)
{
    const std::pair<int, std::string> cases[] = {{0, "0min"},   {59, "0min"},   {60, "1min "},
                                                 {3600, "1h "}, {86400, "1d "}, {90061, "1d 1h 1min "}};
    for (const auto& [seconds, text] : cases)
        EXPECT_EQ(GUIUtil::PrettyPrintTime(seconds), text);

    EXPECT_EQ(GUIUtil::FormatTimeS(90), "90s");
    EXPECT_EQ(GUIUtil::FormatTimeH(7199), "1h");
    EXPECT_EQ(GUIUtil::FormatTimeHM(3599), "59m");
    EXPECT_EQ(GUIUtil::FormatTimeHM(7260), "2h 1m");
}

TEST_F(GUIUtilTest, NumbersAreWrittenAsThePlayersLanguageDoes)
{
    EXPECT_EQ(GUIUtil::FormatNumber("{0:N0}", 1234567), "1,234,567");
    m_Manager->Load("locale_es");
    EXPECT_EQ(GUIUtil::FormatNumber("{0:N0}", 1234567), "1.234.567");
    EXPECT_EQ(GUIUtil::FormatNumber("{0:0.0} disp./min", 12.5), "12,5 disp./min");
}

TEST_F(GUIUtilTest, EveryValueHasAText)
{
    std::vector<std::string> texts;
    for (const auto value : EnumUtil::GetValues<Rarity>())
        texts.push_back(GUIUtil::FormatRarity(value));
    for (const auto value : EnumUtil::GetValues<ClanInviteType>())
        texts.push_back(GUIUtil::FormatClanInviteType(value));
    for (const auto value : {ClanRole::Member, ClanRole::Officer, ClanRole::CoLeader, ClanRole::Leader})
        texts.push_back(GUIUtil::FormatClanRole(value));
    for (const auto value : EnumUtil::GetValues<GameMode>())
        texts.push_back(GUIUtil::FormatGameMode(value));
    for (const auto value : EnumUtil::GetValues<RegionToken>())
        texts.push_back(GUIUtil::FormatRegion(value));
    for (const auto* const league : {"none", "bronze", "silver", "gold", "champion", "legendary"})
        texts.push_back(GUIUtil::FormatLeague(league));
    for (const auto& text : texts)
        EXPECT_FALSE(text.starts_with("global.") || text.starts_with("clan.")) << text;
    EXPECT_EQ(TakeLog(LogType::Log), std::vector<std::string>());
}

TEST_F(GUIUtilTest, TextsNameValuesInAnyLetterCase)
{
    EXPECT_EQ(GUIUtil::FormatRarity("RARE"), "Rare");
    EXPECT_EQ(GUIUtil::FormatGameMode("TeamDeathmatch"), "Team deathmatch");
    EXPECT_EQ(GUIUtil::FormatGameMode("random"), "Random");
    EXPECT_EQ(GUIUtil::FormatMapName("Training_Ground"), "Training ground");
    EXPECT_EQ(GUIUtil::FormatRegion("usw"), "US West");
    EXPECT_EQ(GUIUtil::FormatRegion("asia"), "Singapore");
}

TEST_F(GUIUtilTest, UnknownValuesAreShownAsTheyAreAndLogged)
{
    EXPECT_EQ(GUIUtil::FormatRarity("MYTHIC"), "MYTHIC");
    EXPECT_EQ(GUIUtil::FormatClanInviteType(static_cast<ClanInviteType>(9)), "9");
    EXPECT_EQ(GUIUtil::FormatLeague("PLATINUM"), "Platinum");
    EXPECT_EQ(GUIUtil::FormatMapName("Ice_Cave"), "Ice_Cave");
    const std::vector<std::string> lines = {"Rarity MYTHIC can't be localised", "ClanInviteType 9 can't be localised",
                                            "League PLATINUM can't be localised", "Map Ice_Cave can't be localised"};
    EXPECT_EQ(TakeLog(LogType::Log), lines);

    EXPECT_EQ(GUIUtil::FormatRegion("za"), "Unknown");
    EXPECT_EQ(GUIUtil::FormatRegion(static_cast<RegionToken>(99)), "Unknown");
    EXPECT_EQ(TakeLog(LogType::Log), std::vector<std::string>());
}
