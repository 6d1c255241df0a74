#include "core/settings/Settings.h"

#include "core/settings/PlayerPrefsUtil.h"
#include "engine/base/Regex.h"
#include "engine/render/Texture.h"
#include "engine/scene/SceneFixture.h"
#include "engine/scene/Template.h"
#include "engine/ui/Image.h"

class SettingsTest : public SceneFixture
{
protected:
    SettingsTest() { Resources::AddFolder("assets"); }

    static void LoadSettings() { Resources::Load<Template>("Managers")->Instantiate(); }
};

TEST_F(SettingsTest, WhatShipsIsThereForAllOnceTheObjectIs)
{
    EXPECT_FALSE(Settings::Global());
    EXPECT_FALSE(Settings::IsEnterpriseBuild());
    LoadSettings();
    EXPECT_EQ(Settings::Global()->Version, "1.0.0");
    EXPECT_EQ(Settings::Deployment()->StartupMode, StartupModeType::UseStatusUrl);
    EXPECT_EQ(Settings::Map()->DefaultEnvironmentSettings.Gravity, 9.81f);
    EXPECT_TRUE(TakeLog(LogType::Error).empty());
}

TEST_F(SettingsTest, ADeploymentNamesItsOwnValues)
{
    Write("deployment.yaml", "GlobalSettings: {Version: 1.2.3b (45), IOSBundleId: com.enterprise.game}\n"
                             "DeploymentSettings:\n"
                             "  CustomGameServerAddress: localhost:5055\n"
                             "  CustomAppConfigContainers: [{Name: Local, AppConfigJson: '{}'}]\n");
    Resources::OverrideSettings(m_Folder / "deployment.yaml");
    LoadSettings();
    EXPECT_EQ(Settings::Deployment()->CustomAppConfigContainers.at(0).Name, "Local");
    EXPECT_EQ(Settings::CustomGameServerAddress(), "localhost:5055");
    EXPECT_EQ(Settings::GetTrimmedVersion(), "1.2.3");
    EXPECT_TRUE(Settings::IsEnterpriseBuild());
}

TEST_F(SettingsTest, TheChosenRegionIsStoredByItsName)
{
    EXPECT_EQ(Settings::CustomPhotonRegion(), RegionToken::Auto);
    Settings::SetCustomPhotonRegion(RegionToken::Eu);
    EXPECT_EQ(PlayerPrefsUtil::GetString("RegionToken"), "Eu");
    EXPECT_EQ(Settings::CustomPhotonRegion(), RegionToken::Eu);
    PlayerPrefsUtil::SetString("RegionToken", "Atlantis");
    EXPECT_EQ(Settings::CustomPhotonRegion(), RegionToken::Auto);
}

TEST_F(SettingsTest, NamesAreOfLettersAndDigitsOfAnyScript)
{
    const Regex name(Resources::Load<GlobalSettings>("GlobalSettings")->NameRegex);
    for (const auto* good : {"Zoë", "龍虎豹", "Night Wolf_7", "ليلى"})
        EXPECT_TRUE(name.Matches(good)) << good;
    for (const auto* bad : {"ab", "nineteen characters", " abc", "abc ", "<b>abc", "a\nbc", "abc\n"})
        EXPECT_FALSE(name.Matches(bad)) << bad;
}

TEST_F(SettingsTest, EveryLeagueHasAConditionForEachStepOfTheSearch)
{
    const auto filters = Resources::Load<GlobalSettings>("GlobalSettings")->SQLLobbyFilters;
    for (const auto* league : {"None", "Bronze", "Silver", "Gold", "Champion", "Legendary"})
    {
        ASSERT_EQ(filters.at(league).size(), 3u) << league;
        for (const auto& filter : filters.at(league))
            EXPECT_TRUE(filter.find(" OR ") == std::string::npos || filter.starts_with('(')) << filter;
    }
}

TEST_F(SettingsTest, ARarityWithoutColoursIsPlain)
{
    const auto settings = Resources::Load<ItemSettings>("ItemSettings");
    const auto& plain = settings->Colours.at(Rarity::None);
    EXPECT_EQ(settings->ColoursOf(Rarity::None).Background, plain.Background);
    EXPECT_NE(settings->ColoursOf(Rarity::Special).Background, plain.Background);
    EXPECT_EQ(settings->ColoursOf(Rarity::Precursor).Background, plain.Highlight);

    const std::vector<Ref<Graphic>> graphics{SceneObject::Create("Card")->Add<Image>(),
                                             SceneObject::Create("Name")->Add<Image>()};
    ItemSettings::ChangeColor(plain.Highlight, graphics);
    for (const auto& graphic : graphics)
        EXPECT_EQ(graphic->Tint(), plain.Highlight);
}

TEST_F(SettingsTest, ItemsWithoutAPictureShowTheUnknownOne)
{
    constexpr std::string_view PICTURE =
        "<svg xmlns='http://www.w3.org/2000/svg' width='4' height='4'><path d='M0 0h4v4z'/></svg>";
    for (const auto* name : {"Items/unknown", "Items/rifle", "Leagues/gold"})
        Write(std::string("pictures/UI/") + name + ".svg", PICTURE);
    Write("templates/UI/Crates/daily.yaml", "name: Crate");
    EXPECT_EQ(ItemSettings::GetIconSprite("rifle")->Name, "UI/Items/rifle");
    EXPECT_EQ(ItemSettings::GetIconSprite("other")->Name, "UI/Items/unknown");
    EXPECT_EQ(ItemSettings::GetLeagueIconSprite("Gold")->Name, "UI/Leagues/gold");
    EXPECT_FALSE(ItemSettings::GetLeagueIconSprite("Other"));
    EXPECT_EQ(ItemSettings::GetCratePrefab("daily")->Name(), "Crate");
}
