#include "engine/base/OrderedMap.h"

#include <gtest/gtest.h>

using Ages = OrderedMap<std::string, int>;

static std::string Text(const Ages& ages)
{
    std::string text;
    for (const auto& [name, age] : ages)
        text += Format("{0}{1} ", name, age);
    return text;
}

TEST(OrderedMap, KeepsTheOrderAndFindsByText)
{
    Ages ages{{"z", 1}, {"a", 2}};
    ages["m"] = 3;
    ages["z"] = 4;
    EXPECT_EQ(Text(ages), "z4 a2 m3 ");

    int& m = ages.At("m");
    EXPECT_TRUE(ages.Erase(std::string_view("a")));
    EXPECT_FALSE(ages.Erase("a"));
    for (int i = 0; i < 100; ++i)
        ages.Insert(std::to_string(i), i);
    m = 5;
    EXPECT_EQ(*ages.Find("m"), 5);
    EXPECT_EQ(ages.size(), 102u);
    EXPECT_FALSE(ages.Contains("a"));
    EXPECT_EQ(ages.Find("a"), nullptr);
}

TEST(OrderedMap, NamesTheKeyThatIsMissingAndRefusesASecond)
{
    Ages ages{{"a", 1}};
    EXPECT_THROW(ages.Insert("a", 2), ArgumentError);
    EXPECT_EQ(ages.At("a"), 1);
    try
    {
        ages.At("rifle_7");
        FAIL();
    }
    catch (const MissingKey& error)
    {
        EXPECT_NE(std::string_view(error.what()).find("rifle_7"), std::string_view::npos);
    }
}

TEST(OrderedMap, IsAValue)
{
    Ages original{{"a long key that needs memory of its own", 1}, {"b", 2}};
    Ages copy = original;
    original.clear();
    original["c"] = 9;
    EXPECT_EQ(Text(original), "c9 ");
    EXPECT_EQ(copy.At("b"), 2);

    Ages moved = std::move(copy);
    EXPECT_TRUE(copy.empty());
    copy = moved;
    copy = std::as_const(copy);
    moved = {};
    EXPECT_EQ(copy.At("a long key that needs memory of its own"), 1);
    EXPECT_EQ(Text(copy), Text(Ages(copy)));
}
