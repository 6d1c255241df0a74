#include "core/util/Extensions.h"

#include "core/util/ExtensionsCollection.h"
#include "engine/base/OrderedMap.h"
#include "net/protocol/MatchEnumerations.h"
#include "net/protocol/RegionToken.h"

#include <gtest/gtest.h>
#include <map>

TEST(ExtensionsTest, WordsChangeTheirForm)
{
    const std::pair<std::string, std::string> underScores[] = {
        {"Usw", "usw"}, {"NorthEast", "north_east"}, {"EUWest", "e_u_west"}, {"", ""}};
    for (const auto& [text, result] : underScores)
        EXPECT_EQ(Extensions::ToUnderScores(text), result);
    EXPECT_EQ(Extensions::ToUnderScores(RegionToken::Cae), "cae");

    const std::pair<std::string, std::string> camelCase[] = {
        {"us", "Us"}, {"north_america", "NorthAmerica"}, {"a__b", "AB"}, {"gold_", "Gold"}, {"_a", "_a"}, {"", ""}};
    for (const auto& [text, result] : camelCase)
        EXPECT_EQ(Extensions::ToCamelCase(text), result);

    const std::pair<std::string, std::string> capitalized[] = {{"mIxEd", "Mixed"}, {"ÉLAN", "Élan"}, {"", ""}};
    for (const auto& [text, result] : capitalized)
        EXPECT_EQ(Extensions::Capitalize(text), result);
}

TEST(ExtensionsTest, NumbersReadWell)
{
    const std::pair<int, std::string> times[] = {{0, "0:00"}, {59, "0:59"}, {125, "2:05"}, {600, "10:00"}};
    for (const auto& [seconds, text] : times)
        EXPECT_EQ(Extensions::ToTimeString(seconds), text);

    const std::pair<int64_t, std::string> sizes[] = {
        {0, "0 B"},
        {1023, "1023 B"},
        {1024, "1 KB"},
        {-1536, "-1.5 KB"},
        {1 << 20, "1 MB"},
        {5'000'000'000, "4.656 GB"},
        {INT64_MAX, "7.999 EB"},
        {INT64_MIN, "-8 EB"},
    };
    for (const auto& [count, text] : sizes)
        EXPECT_EQ(Extensions::GetBytesReadable(count), text);
}

TEST(ExtensionsTest, EnumerationsAreReadByName)
{
    EXPECT_EQ(Extensions::ToEnum<GameMode>("TeamDeathmatch"), GameMode::TeamDeathmatch);
    EXPECT_THROW(Extensions::ToEnum<GameMode>("mayhem"), ParseError);
    EXPECT_EQ(EnumUtil::ParseEnum<GameMode>("mayhem"), GameMode::Mayhem);
    EXPECT_THROW(EnumUtil::ParseEnum<GameMode>(""), ParseError);
    EXPECT_EQ(EnumUtil::GetLength<GameMode>(), 7);
    EXPECT_EQ(EnumUtil::GetValues<GameMode>().back(), GameMode::Infected);
}

TEST(ExtensionsTest, CollectionsAnswerTheSameWay)
{
    using namespace ExtensionsCollection;
    const OrderedMap<std::string, int> ordered = {{"b", 2}, {"a", 1}};
    EXPECT_EQ(KeyArray(ordered), (std::vector<std::string>{"b", "a"}));
    EXPECT_EQ(First(ordered), std::pair(std::string("b"), 2));
    EXPECT_EQ(First(std::map<std::string, int>()), std::pair(std::string(), 0));
    EXPECT_EQ(GetValueOrDefault(ordered, "a", 7), 1);
    EXPECT_EQ(GetValueOrDefault(ordered, "c", 7), 7);
    EXPECT_EQ(GetValueOrDefault(std::map<int, std::string>{{1, "one"}}, 2, "none"), "none");

    const std::vector<int> numbers = {3, 4, 5};
    EXPECT_EQ(ToList(numbers), numbers);
    EXPECT_EQ(Convert(numbers, [](int number) { return number * 0.5; }), (std::vector{1.5, 2.0, 2.5}));
    EXPECT_EQ(Count(numbers, [](int number) { return number > 3; }), 2);
    EXPECT_EQ(Reduce(
                  numbers, [](int number, int result) { return result * 10 + number; }, 0),
              345);
    int sum = 0;
    Foreach(numbers, [&](int number) { sum += number; });
    Foreach(numbers, [&](int number, int index) { sum += 100 * number * index; });
    EXPECT_EQ(sum, 12 + 100 * (4 + 10));
}
