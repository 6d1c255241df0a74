#include "Options.h"

#include <gtest/gtest.h>

namespace
{

Options Parse(std::vector<const char*> arguments)
{
    return Options::Parse(arguments);
}

}

TEST(OptionsTest, ReadsEveryOption)
{
    const Options none = Parse({});
    EXPECT_FALSE(none.Offscreen || none.ShowHelp);
    EXPECT_EQ(none.QuitAfterSeconds, INFINITY);

    const Options all = Parse({"--quit-after", "2.5", "--offscreen", "--picture", "last.png", "--data", "saved",
                               "--settings", "mine.yaml", "--help"});
    EXPECT_TRUE(all.Offscreen);
    EXPECT_TRUE(all.ShowHelp);
    EXPECT_EQ(all.QuitAfterSeconds, 2.5);
    EXPECT_EQ(all.PictureFile, "last.png");
    EXPECT_EQ(all.DataFolder, "saved");
    EXPECT_EQ(all.SettingsFile, "mine.yaml");
}

TEST(OptionsTest, RefusesWhatItDoesNotUnderstand)
{
    const std::vector<const char*> lines[] = {
        {"--fast"},
        {"level1"},
        {""},
        {"--picture"},
        {"--quit-after", ""},
        {"--quit-after", "soon"},
        {"--quit-after", "3s"},
        {"--quit-after", "-1"},
        {"--quit-after", "nan"},
    };
    for (const auto& line : lines)
        EXPECT_THROW(Parse(line), OptionError) << line.front() << " " << line.back();
}
