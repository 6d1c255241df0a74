#include "engine/base/Base64.h"
#include "engine/base/Format.h"
#include "engine/base/Hash.h"
#include "engine/http/PercentEncoding.h"

#include <gtest/gtest.h>

TEST(Hash, NamesTexts)
{
    EXPECT_EQ(Sha256("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    EXPECT_EQ(HashText(""), 0);
    EXPECT_EQ(HashText("😀"), 0xD83D * 31 + 0xDE00); // by the units of UTF-16
    EXPECT_EQ(HashText(Format("({0:F1}, {1:F1}, {2:F1})", 1.0f, 2.0f, 3.0f)), -1962794211);
}

TEST(Base64, GoesThereAndBack)
{
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"\xFB\xFF", "+/8="}};
    for (const auto& [plain, text] : cases)
    {
        const std::vector<uint8_t> bytes(plain.begin(), plain.end());
        EXPECT_EQ(ToBase64(bytes), text);
        EXPECT_EQ(FromBase64(text), bytes);
    }
    for (const auto text : {"Zg", "Zg=", "Zm9v!", "Zm 9v", "Zh==", "=", "Zm9v===="})
        EXPECT_FALSE(FromBase64(text)) << text;
}

TEST(PercentEncoding, LeavesNoCharacterAMeaningOfItsOwn)
{
    EXPECT_EQ(PercentEncode("aZ9-._~"), "aZ9-._~");
    EXPECT_EQ(PercentEncode("a/b?c&d=é +%\n"), "a%2Fb%3Fc%26d%3D%C3%A9%20%2B%25%0A");
    const std::vector<std::pair<std::string, std::string>> fields{{"name", "a&b"}, {"x y", ""}};
    EXPECT_EQ(EncodeForm(fields), "name=a%26b&x%20y=");
    EXPECT_EQ(DecodeForm("name=a%26b&&x+y"), fields);
}
