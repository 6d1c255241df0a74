#include "web/cache/TimeDisplay.h"

#include "core/text/LocalisationManager.h"
#include "web/cache/GameDataFixture.h"

class TimeDisplayTest : public GameDataFixture
{
};

TEST_F(TimeDisplayTest, ADurationNamesTheUnitsThatMatter)
{
    Resources::AddFolder("assets");
    SceneObject::Create("Texts")->Add<LocalisationManager>()->Load("locale_en");
    constexpr float HOUR = 3600;
    constexpr float DAY = 24 * HOUR;
    for (const auto& [seconds, text] : std::initializer_list<std::pair<float, std::string>>{
             {59.9f, "59s"}, {60, "1m 0s"}, {HOUR + 61, "1h 1m"}, {3 * DAY + 5 * HOUR, "3d 5h 0m"}, {4 * DAY, "4d 0h"}})
        EXPECT_EQ(TimeDisplay::ParseTimeString(seconds), text);
}

TEST_F(TimeDisplayTest, ACountdownRunsByTheServersClock)
{
    LogIn(R"("db_time":"2020-05-01T12:00:00")");
    const auto started = *DateTime::Parse("2020-05-01T11:59:00");
    RunFrames(2, 10);
    EXPECT_EQ(TimeDisplay::GetTimeLeft(started, 90), 10);
    EXPECT_NE(TimeDisplay::GetTimeString(started, 90), "");
    RunFrames(1, 15);
    EXPECT_EQ(TimeDisplay::GetTimeLeft(started, 90), -5);
    EXPECT_EQ(TimeDisplay::GetTimeString(started, 90), "");
}
