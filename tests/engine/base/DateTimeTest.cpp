#include "engine/base/DateTime.h"

#include "engine/base/Clock.h"

#include <gtest/gtest.h>

TEST(DateTime, ReadsTheTextsOfServers)
{
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"2019-01-05T13:45:10", "2019-01-05T13:45:10"},
        {"2019-01-05T13:45:10.1234567Z", "2019-01-05T13:45:10.1234567"},
        {"2019-01-05 13:45:10.5000000009", "2019-01-05T13:45:10.5"},
        {"2019-01-05T01:45:10+02:30", "2019-01-04T23:15:10"},
        {"2020-02-29", "2020-02-29T00:00:00"},
        {"Wed, 21 Oct 2015 07:28:00 GMT", "2015-10-21T07:28:00"},
        {"0001-01-01T00:00:00+02:00", "0001-01-01T00:00:00"}, // "never", wherever the server stands
        {"9999-12-31T23:59:59.9999999Z", "9999-12-31T23:59:59.9999999"},
    };
    for (const auto& [text, expected] : cases)
    {
        const auto date = DateTime::Parse(text);
        ASSERT_TRUE(date) << text;
        EXPECT_EQ(date->ToText(), expected);
    }
    EXPECT_EQ(DateTime::Parse("1970-01-01T00:00:00Z"), DateTime::UNIX_EPOCH);
    EXPECT_EQ(DateTime::Parse("2015-10-21T07:28:00")->ToHttpText(), "Wed, 21 Oct 2015 07:28:00 GMT");

    for (const auto text :
         {"", "yesterday", "2019-02-30", "2019-13-01", "2019-01-05T25:00", "2019-01-05T10:00:00 o'clock"})
        EXPECT_FALSE(DateTime::Parse(text)) << text;
}

TEST(DateTime, CountsSecondsWithinTheDatesThatThereAre)
{
    const auto date = *DateTime::Parse("2019-12-31T23:59:59.5");
    EXPECT_EQ(date.AddSeconds(0.75).ToText(), "2020-01-01T00:00:00.25");
    EXPECT_EQ(date.AddSeconds(-60).SecondsSince(date), -60);
    EXPECT_LT(date, date.AddSeconds(1e-7));
    EXPECT_EQ(date.AddSeconds(-1e300), DateTime());
    EXPECT_EQ(date.AddSeconds(1e300), DateTime::MAX);
}

TEST(Clock, StandsStillWhenHeldAndMovesByHand)
{
    setenv("TZ", "XYZ-05:30", 1);
    const auto before = DateTime::UtcNow();
    Clock::Hold();
    const auto held = DateTime::UtcNow();
    const double seconds = Clock::Seconds();
    EXPECT_NEAR(held.SecondsSince(before), 0, 1);

    Clock::Advance(90.5);
    EXPECT_EQ(Clock::Seconds(), seconds + 90.5);
    EXPECT_NEAR(DateTime::UtcNow().SecondsSince(held), 90.5, 1e-6);
    EXPECT_EQ(DateTime::LocalNow().SecondsSince(DateTime::UtcNow()), 5.5 * 3600);
}
