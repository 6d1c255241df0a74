#include "engine/base/Regex.h"

#include "engine/base/Errors.h"

#include <chrono>
#include <gtest/gtest.h>

TEST(Regex, SearchesByWholeCharacters)
{
    EXPECT_EQ(Regex("[0-9]+.[0-9]+").Find("v1.25b"), "1.25");
    EXPECT_FALSE(Regex("^.{3,}$").Matches("éñ"));
    EXPECT_TRUE(Regex("^.{3,}$").Matches("éñ漢"));
    EXPECT_TRUE(Regex("^\\w+$").Matches("Ñandú"));
    EXPECT_FALSE(Regex("^\\w+$").Matches("bad\xFFtext"));
    EXPECT_TRUE(Regex("").Matches(""));
}

TEST(Regex, TakesAHyphenAfterAClassAsPlain)
{
    const Regex mail(
        R"(^([\w-\.+_]+)@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.)|(([\w-]+\.)+))([a-zA-Z]{2,4}|[0-9]{1,3})(\]?)$)");
    for (const auto address : {"jo-an.e+1@mail-host.example.org", "me@[127.0.0.1]"})
        EXPECT_TRUE(mail.Matches(address)) << address;
    for (const auto address : {"me@example.museum", "me example@a.org", "@a.org"})
        EXPECT_FALSE(mail.Matches(address)) << address;
    EXPECT_TRUE(Regex(R"(^\\w-a$)").Matches("\\w-a"));
}

TEST(Regex, RefusesBadPatternsAndNeverHangs)
{
    EXPECT_THROW(Regex("a("), ParseError);
    EXPECT_THROW(Regex("\\"), ParseError);
    EXPECT_THROW(Regex("\xFF"), ParseError);

    const auto start = std::chrono::steady_clock::now();
    EXPECT_FALSE(Regex("^(a+)+$").Matches(std::string(5000, 'a') + "!"));
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(1));
}
