#include "server/rooms/RoomFilter.h"

#include "engine/base/Errors.h"

#include <gtest/gtest.h>

using namespace Realtime;

static std::string Filter(const std::string& condition)
{
    const std::vector<RoomInfo> rooms{{.Name = "a", .CustomProperties = {{"C0", 1}, {"C1", 4}, {"hn", "Zo\xC3\xAB"}}},
                                      {.Name = "b", .CustomProperties = {{"C0", 2}, {"C1", 4}, {"rm", true}}},
                                      {.Name = "c", .CustomProperties = {{"C0", 3}}}};
    std::string names;
    for (const auto& room : FilterRooms(rooms, condition, {"C0", "C1", "hn", "rm"}))
        names += room.Name;
    return names;
}

TEST(RoomFilterTest, ChoosesTheRoomsForWhichTheConditionHolds)
{
    const std::pair<const char*, const char*> cases[] = {
        {"C0 = 1", "a"},
        {"C0 >= 2", "bc"},
        {"(C0 = 1 OR C0 = 2) AND C1 = 4", "ab"},
        {"NOT C0 = 2", "ac"},
        {"C0 IN (1, 3)", "ac"},
        {"C1 <> 5", "ab"}, // nothing holds for a property that a room lacks
        {"C1 IS NULL", "c"},
        {"hn = 'Zo\xC3\xAB' AND \"C0\" > -1", "a"},
        {"hn = 'it''s (' OR rm", "b"},
        {"C0 = 7", ""},
    };
    for (const auto& [condition, names] : cases)
        EXPECT_EQ(Filter(condition), names) << condition;
}

TEST(RoomFilterTest, TakesNothingButAPlainCondition)
{
    const std::string cases[] = {
        "",
        "C0 =",
        "C7 = 1",
        "\"C7\" = 1",
        "C0 = 1) OR (1",
        "C0 = 1) ORDER BY (1",
        "1) --",
        "1) /*",
        "1; DROP TABLE rooms",
        "1) UNION SELECT 1 WHERE (1",
        "C0 = (SELECT max(C0) FROM rooms)",
        "EXISTS (SELECT 1 FROM sqlite_master)",
        "C0 IN sqlite_master",
        "load_extension('x')",
        "readfile('/etc/passwd') IS NULL",
        "randomblob(1000000000) IS NULL",
        "hn LIKE '%a'",
        "'",
        std::string("1\0", 2),
        std::string(100'000, '('),
    };
    for (const auto& condition : cases)
        EXPECT_THROW(Filter(condition), ParseError) << condition.substr(0, 100);
}

TEST(RoomFilterTest, GivesUpACostlyCondition)
{
    std::string condition = "C0 = 0";
    for (int i = 1; i < 500; ++i)
        condition += " OR C0 > " + std::to_string(i);
    const std::vector<RoomInfo> few(10);
    EXPECT_TRUE(FilterRooms(few, condition, {"C0"}).empty());
    const std::vector<RoomInfo> many(10'000);
    EXPECT_THROW(FilterRooms(many, condition, {"C0"}), ParseError);
}
