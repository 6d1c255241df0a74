#include "core/start/StartFixture.h"
#include "core/text/LocalisationManager.h"
#include "engine/render/PictureSheet.h"
#include "web/login/AuthenticationManager.h"

/// Draws the way to the main menu in a language, and leaves the pictures on a sheet.
class StartPicturesTest : public StartFixture, public testing::WithParamInterface<std::string>
{
};

TEST_P(StartPicturesTest, ShowTheSplashTheLoginAFailureAndTheMenu)
{
    PictureSheet sheet("build/start_" + GetParam() + ".png");
    Reply("/status", Configuration(R"("status":"maintenance")"));
    Start({}, true);
    RunFrames(1);
    LocalisationManager::Instance()->Load(GetParam());
    RunFrames(1, 0.1);
    sheet.Add(m_Engine->TakePicture());

    EXPECT_EQ(ReadPopup(), LocalisationManager::Get("auth.error_maintenance"));
    sheet.Add(m_Engine->TakePicture());

    Reply("/status", {});
    Answer();
    Pass(0.9);
    ASSERT_TRUE(WaitFor([] { return AuthenticationManager::Instance()->Step() == LoginStep::Regions; }));
    RunFrames(1, 0.3);
    EXPECT_EQ(Find<Label>("/UISplashCanvas/Login/Text")->Text(), LocalisationManager::Get("auth.finding_region"));
    sheet.Add(m_Engine->TakePicture());

    ASSERT_TRUE(ReachesMenu());
    Pass(1);
    EXPECT_EQ(Find<Label>("/UIMainMenuCanvas/Build")->Text(), "v1.0.0 (1) Rev:development");
    sheet.Add(m_Engine->TakePicture());
}

INSTANTIATE_TEST_SUITE_P(Languages, StartPicturesTest, testing::Values("locale_es", "locale_cn", "locale_ar"),
                         [](const auto& info) { return std::string(info.param); });
