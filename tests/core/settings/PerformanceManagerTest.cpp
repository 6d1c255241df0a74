#include "core/settings/PerformanceManager.h"

#include "core/GameFixture.h"
#include "core/settings/PlayerPrefsUtil.h"
#include "engine/Engine.h"
#include "engine/device/Device.h"
#include "engine/gui/GuiRecorder.h"
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"
#include "engine/scene/Time.h"

class PerformanceManagerTest : public GameFixture
{
protected:
    using GameFixture::GameFixture;

    static PerformanceManager& Options() { return *PerformanceManager::Instance(); }
};

TEST_F(PerformanceManagerTest, AFirstRunStartsWithWhatThePlatformCanDo)
{
    EXPECT_EQ(Graphics::FrameRate, 30);
    EXPECT_EQ(Graphics::VSync, 0);
    EXPECT_EQ(Graphics::Samples, 0);
    EXPECT_EQ(Graphics::Scale, 1);
    EXPECT_FALSE(Options().IsFpsCounterEnabled());
    EXPECT_FALSE(Options().IsLUTEnabled() || Options().IsRealtimeLightingEnabled());
    EXPECT_TRUE(Options().IsFogEnabled() && Options().IsFlaresEnabled() && Options().IsEnvironmentParticlesEnabled());
    for (const auto* key : {"ResolutionLevel", "VSyncSetting", "MSAASetting"})
        EXPECT_EQ(PlayerPrefsUtil::GetInt(key, -1), 0) << key;
    EXPECT_FALSE(PlayerPrefsUtil::HasKey("TargetFrameRate"));

    Device::Current().Platform = PlatformKind::WindowsPlayer;
    PlayerPrefsUtil::SetInt("ResolutionLevel", 1);
    StartManagers();
    EXPECT_TRUE(Options().IsLUTEnabled() && Options().IsRealtimeLightingEnabled());
    EXPECT_EQ(Options().ResolutionLevel(), 1);
    EXPECT_EQ(Graphics::Scale, 1);
}

TEST_F(PerformanceManagerTest, AQualityLevelComesBackWithoutUndoingLaterChoices)
{
    Options().SetQualityLevel(-3);
    EXPECT_EQ(PlayerPrefsUtil::GetInt("QualityLevel"), 2);
    EXPECT_EQ(Graphics::VSync, 1);
    EXPECT_EQ(Graphics::Samples, 2);

    Options().SetQualityLevel(3);
    Options().SetVsync(2);
    Options().SetFogEnabled(false);
    Options().SetTargetFrameRate(60, true);
    PlayerPrefsUtil::SetInt("MSAASetting", 16);
    StartManagers();
    EXPECT_EQ(Options().QualityLevel(), 3);
    EXPECT_EQ(Graphics::VSync, 2);
    EXPECT_EQ(Graphics::Samples, 8);
    EXPECT_EQ(PlayerPrefsUtil::GetInt("MSAASetting"), 8);
    EXPECT_FALSE(Options().IsFogEnabled());
    EXPECT_EQ(Graphics::FrameRate, 60);

    Options().SetTargetFrameRate(-1, true);
    EXPECT_EQ(TakeLog(LogType::Warning), std::vector<std::string>{"Cannot set target framerate to zero or below."});
    EXPECT_EQ(Options().TargetFrameRate(), 60);
    EXPECT_EQ(PlayerPrefsUtil::GetInt("TargetFrameRate"), 60);
}

TEST_F(PerformanceManagerTest, StoredNonsenseIsntBelieved)
{
    PlayerPrefsUtil::SetInt("QualityLevel", 99);
    PlayerPrefsUtil::SetInt("TargetFrameRate", -1);
    StartManagers();
    EXPECT_EQ(Options().QualityLevel(), 2);
    EXPECT_EQ(Options().TargetFrameRate(), 30);
}

TEST_F(PerformanceManagerTest, TheCounterShowsTheMeanOfHalfASecond)
{
    struct Case
    {
        float Rate;
        const char* Shown;
        Colour Tint;
    };
    const Colour green{0.3f, 1, 0.3f};
    const Colour red{1, 0.3f, 0.3f};
    const Colour yellow{1, 1, 0.3f};
    const Case cases[] = {
        {59.97f, "59", green}, {30, "30", green}, {29.9f, "29", red}, {10.1f, "10", red}, {10, "10", yellow}};
    Options().SetShowFpsCounter(true);
    for (const auto& [rate, shown, tint] : cases)
    {
        Time::Scale = 0.5f; // changes nothing
        RunFrames(3 * int(rate), 1 / rate);
        Time::Scale = 0;
        RunFrames(1);
        EXPECT_EQ(GuiRecorder::Find(shown).Options.Tint, tint) << rate;
    }

    Options().SetShowFpsCounter(false);
    RunFrames(1);
    EXPECT_EQ(GuiRecorder::Texts(), std::vector<std::string>());
}

TEST_F(PerformanceManagerTest, HalfTheResolutionIsStretchedOverTheWholeWindow)
{
    Engine engine("Test", true);
    RunFrames(1);
    Options().SetResolutionLevel(1);
    RunFrames(1);
    EXPECT_EQ(Screen::Size, glm::vec2(640, 360));
    EXPECT_EQ(Options().HalfResolution(), Screen::Size);
    EXPECT_EQ(Options().NativeResolution(), glm::vec2(1280, 720));
    EXPECT_EQ(engine.TakePicture().Width, 1280) << "the interface stays sharp";
}

/// A build for developers.
class DebugBuildTest : public PerformanceManagerTest
{
protected:
    DebugBuildTest()
        : PerformanceManagerTest("{DeploymentSettings: {IsDebugBuild: true}, GlobalSettings: {BuildNumber: 7}}")
    {
    }
};

TEST_F(DebugBuildTest, ShowsItsNumbers)
{
    RunFrames(2);
    EXPECT_EQ(GuiRecorder::Texts(), (std::vector<std::string>{"60", "v1.0.0 (7) Rev:development"}));
    EXPECT_FALSE(PlayerPrefsUtil::HasKey("ShowFrameRate"));
}
