#include "engine/base/Utf.h"

#include <gtest/gtest.h>

TEST(Utf, GoesToUtf16AndBack)
{
    const std::string text = "aé漢😀";
    EXPECT_EQ(ToUtf16(text), u"aé漢😀");
    EXPECT_EQ(FromUtf16(u"aé漢😀"), text);
    EXPECT_EQ(Utf16Length(text), 5u);
}

TEST(Utf, ReplacesWhatIsNoText)
{
    const std::pair<std::string_view, std::u16string_view> cases[] = {
        {"a\xFFz", u"a\uFFFDz"},                           // no such byte
        {"\x80", u"\uFFFD"},                               // goes on with nothing
        {"a\xE6\xBC", u"a\uFFFD\uFFFD"},                   // cut off
        {"\xC0\x80", u"\uFFFD\uFFFD"},                     // zero written long
        {"\xED\xA0\x80", u"\uFFFD\uFFFD\uFFFD"},           // half of a pair
        {"\xF4\x90\x80\x80", u"\uFFFD\uFFFD\uFFFD\uFFFD"}, // behind the last character
        {"\xE6"
         "b",
         u"\uFFFDb"},
    };
    for (const auto& [text, expected] : cases)
        EXPECT_EQ(ToUtf16(text), expected);

    const char16_t halves[] = {0xDE00, 'a', 0xD83D};
    EXPECT_EQ(FromUtf16({halves, 3}), "\uFFFDa\uFFFD");
}

TEST(Utf, TruncatesBetweenCharacters)
{
    EXPECT_EQ(TruncateUtf16("aé😀b", 5), "aé😀b");
    EXPECT_EQ(TruncateUtf16("aé😀b", 4), "aé😀");
    EXPECT_EQ(TruncateUtf16("aé😀b", 3), "aé");
    EXPECT_EQ(TruncateUtf16("aé", 0), "");
}

TEST(Utf, TrimsAllKindsOfSpace)
{
    EXPECT_EQ(Trim(" \t\u00A0\u3000a b\u2003\n"), "a b");
    EXPECT_EQ(Trim(" \n"), "");
    EXPECT_EQ(Trim(""), "");
}

TEST(Utf, KnowsLettersOfAllScripts)
{
    EXPECT_EQ(ToUpper("são paulo 1ñ漢"), "SÃO PAULO 1Ñ漢");
    EXPECT_EQ(ToLower("ÉPICO Gold"), "épico gold");
    EXPECT_TRUE(IsLetter(U'é') && IsLetter(U'漢') && IsLetter(U'a'));
    EXPECT_FALSE(IsLetter(U'1') || IsLetter(U'{') || IsLetter(U' '));
}
