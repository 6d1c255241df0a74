#include "core/start/ApplicationDataManager.h"

#include "core/settings/PlayerPrefsUtil.h"
#include "core/settings/Settings.h"
#include "core/start/StartFixture.h"
#include "core/text/LocalisationManager.h"
#include "engine/gui/GuiRecorder.h"
#include "engine/render/Graphics.h"

static const std::vector<std::string> LOG_BEFORE_LOGIN{"[ReplayManager] Using replay provider Android"};

class ApplicationDataManagerTest : public StartFixture
{
protected:
    static bool Shows(std::string_view start)
    {
        return std::ranges::any_of(GuiRecorder::Texts(), [&](auto& text) { return text.starts_with(start); });
    }

    static void Choose(std::string_view button)
    {
        GuiRecorder::Press(button);
        RunFrames(2);
    }
};

TEST_F(ApplicationDataManagerTest, TheLoginBeginsAFrameAfterAllIsPrepared)
{
    Start("  PushApplicationId: push-id\n");
    RunFrames(1);
    EXPECT_TRUE(Graphics::KeepsScreenAwake);
    EXPECT_EQ(Device::Current().Push.Start.Calls.at(0), std::tuple("push-id"));
    EXPECT_EQ(TakeLog(LogType::Log), LOG_BEFORE_LOGIN);

    RunFrames(1);
    EXPECT_TRUE(Find("/UISplashCanvas") && Find("/UIGlobal") && !Find("/Boot"));
    EXPECT_TRUE(TakeLog(LogType::Log).at(0).starts_with("Getting app config"));
}

TEST_F(ApplicationDataManagerTest, TheLanguageIsTheChosenOneOrElseThatOfTheDevice)
{
    const std::tuple<const char*, SystemLanguage, const char*> cases[] = {
        {"locale_es", SystemLanguage::Chinese, "locale_es"},
        {"", SystemLanguage::Chinese, "locale_cn"},
        {"", SystemLanguage::ChineseTraditional, "locale_zh"},
        {"locale_ar", SystemLanguage::Portuguese, "locale_po"},
        {"nonsense", SystemLanguage::Other, "locale_en"}};
    for (const auto& [stored, language, loaded] : cases)
    {
        PlayerPrefsUtil::SetString("locale", stored);
        Device::Current().Language = language;
        Scenes::Load("Start");
        RunFrames(1);
        EXPECT_EQ(LocalisationManager::CurrentLocale(), loaded);
        Frame::Quit();
    }
    EXPECT_TRUE(Device::Current().Push.Start.Calls.empty()) << "without an id";
}

TEST_F(ApplicationDataManagerTest, AnErrorAtStartUpCoversTheScreenAndNoLoginBegins)
{
    Device::Current().Push.Start.Perform = [](auto) { throw Error("No push today"); };
    Start("  PushApplicationId: push-id\n  SupportEmail: help@example.org\n");
    RunFrames(5);
    EXPECT_TRUE(Shows("FATAL APPLICATION ERROR\nPlease copy this message and send to help@example.org. Important "
                      "debugging details are below;\n\nNo push today\n"));
    EXPECT_TRUE(Find("/Boot"));
    EXPECT_EQ(TakeLog(LogType::Log), LOG_BEFORE_LOGIN);
}

TEST_F(ApplicationDataManagerTest, ADefaultConfigurationSparesTheQuestion)
{
    Start("  StartupMode: UseDefaultAppConfig\n  DefaultAppConfigContainer: {AppConfigJson: '" + Configuration() +
          "'}\n");
    EXPECT_TRUE(ReachesMenu());
    EXPECT_EQ(Sent("/status"), Texts());
}

TEST_F(ApplicationDataManagerTest, TheBootMenuLogsInWithWhatTheDeveloperMakesOfAConfiguration)
{
    PlayerPrefsUtil::SetString("RegionToken", "Eu");
    Start("  StartupMode: UseBootMenu\n"
          "  CustomAppConfigContainers: [{Name: Live, AppConfigJson: first}, {Name: Test, AppConfigJson: second}]\n");
    RunFrames(3);
    EXPECT_TRUE(Shows("Boot Menu v1.0.0 (1) Rev:development") && Shows("first"));

    GuiRecorder::Type("Select", "");
    RunFrames(1);
    Choose("OK");
    EXPECT_TRUE(Shows("Invalid config Json."));
    Choose("Reset to Default");
    EXPECT_TRUE(Shows("first") && !Shows("Invalid"));
    Choose("Test");
    EXPECT_TRUE(Shows("second"));
    EXPECT_EQ(Sent("/"), Texts());

    GuiRecorder::Type("Select", Configuration());
    RunFrames(1);
    GuiRecorder::Type("Custom Game Server IP", "127.0.0.1:1");
    RunFrames(1);
    Choose("OK");
    EXPECT_TRUE(ReachesMenu());
    EXPECT_FALSE(Shows("Boot Menu"));
    EXPECT_EQ(Settings::CustomGameServerAddress(), "127.0.0.1:1");
    EXPECT_EQ(Settings::CustomPhotonRegion(), RegionToken::Eu) << "which no other edit changes";
}
