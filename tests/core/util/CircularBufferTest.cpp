#include "core/util/CircularBuffer.h"

/// A buffer that holds the letters of a text.
static CircularBuffer<char> Make(int capacity, const std::string& letters)
{
    CircularBuffer<char> buffer(capacity);
    for (const char letter : letters)
        buffer.Add(letter);
    return buffer;
}

static std::string TextOf(const CircularBuffer<char>& buffer)
{
    std::string text(buffer.Count(), ' ');
    buffer.CopyTo(text, 0);
    return text;
}

TEST(CircularBufferTest, AFullBufferLosesItsOldestItem)
{
    const auto buffer = Make(3, "ABCD");
    EXPECT_EQ(TextOf(buffer), "BCD");
    EXPECT_EQ(buffer[0], 'B');
    EXPECT_EQ(buffer.IndexOf('D'), 2);
    EXPECT_FALSE(buffer.Contains('A'));
    EXPECT_THROW(buffer[3], IndexOutOfRange);
    EXPECT_THROW(Make(0, ""), ArgumentError);
}

TEST(CircularBufferTest, AnInsertedItemReplacesNoneUnlessTheBufferIsFull)
{
    struct Case
    {
        int Capacity;
        std::string Letters;
        int Index;
        std::string Result;
    };
    const Case cases[] = {{4, "ABC", 1, "AXBC"}, {4, "AB", 0, "XAB"},   {4, "AB", 2, "ABX"}, {3, "ABC", 1, "AXB"},
                          {3, "ABC", 3, "BCX"},  {3, "ABCD", 0, "XBC"}, {1, "A", 0, "X"},    {1, "A", 1, "X"}};
    for (const auto& [capacity, letters, index, result] : cases)
    {
        auto buffer = Make(capacity, letters);
        buffer.SetItem(index, 'X');
        EXPECT_EQ(TextOf(buffer), result) << letters << " at " << index;
    }
    auto buffer = Make(3, "A");
    EXPECT_THROW(buffer.Insert(2, 'X'), IndexOutOfRange);
    EXPECT_THROW(buffer.Insert(-1, 'X'), IndexOutOfRange);
    EXPECT_EQ(TextOf(buffer), "A");
}

TEST(CircularBufferTest, RemovedItemsLeaveNoGap)
{
    auto buffer = Make(3, "ABCD");
    buffer.RemoveAt(0);
    buffer.Add('E');
    EXPECT_EQ(TextOf(buffer), "CDE");
    EXPECT_TRUE(buffer.Remove('D'));
    EXPECT_FALSE(buffer.Remove('D'));
    EXPECT_EQ(TextOf(buffer), "CE");
    EXPECT_THROW(buffer.RemoveAt(2), IndexOutOfRange);

    buffer.Clear();
    buffer.Add('F');
    EXPECT_EQ(TextOf(buffer), "F");
}

TEST(CircularBufferTest, CopyingStopsAtTheEndOfTheArray)
{
    std::string text = "....";
    Make(3, "ABC").CopyTo(text, 1);
    EXPECT_EQ(text, ".ABC");
    EXPECT_THROW(Make(3, "DEF").CopyTo(text, 2), IndexOutOfRange);
    EXPECT_EQ(text, ".ADE");
}

TEST(CircularBufferTest, AWalkEndsWithAnErrorWhenTheBufferHasChanged)
{
    auto buffer = Make(4, "ABC");
    const auto walk = [&](auto change) {
        std::string seen;
        for (const char letter : buffer)
            change(seen += letter);
        return seen;
    };
    EXPECT_EQ(walk([&](const std::string&) { buffer.Remove('X'); }), "ABC");
    EXPECT_THROW(walk([&](const std::string&) { buffer.Add('D'); }), InvalidOperation);

    buffer = Make(4, "ABC");
    const auto removeTwo = [&](const std::string& seen) {
        if (seen == "AB")
            buffer.RemoveAt(0), buffer.RemoveAt(0);
    };
    EXPECT_EQ(walk(removeTwo), "AB"); // nothing is left to visit
}
