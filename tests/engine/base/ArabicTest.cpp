#include "engine/base/Arabic.h"

#include <gtest/gtest.h>

TEST(ArabicTest, JoinsLettersAndPutsLinesIntoDisplayOrder)
{
    const struct
    {
        std::string Read;
        std::string Shown;
    } cases[] = {
        {"plain text\nÑ 寒", "plain text\nÑ 寒"},
        {"مرحبا", "ﺎﺒﺣﺮﻣ"},
        {"مَرْحَبًا", "ﺎﺒﺣﺮﻣ"},                         // vowel marks go
        {"لا", "ﻻ"},                                // two letters that join into one
        {"AAA فاز (12)\nabc", "(12) ﺯﺎﻓ AAA\nabc"}, // digits and what stands for placeholders stay
        {"", ""},
    };
    for (const auto& each : cases)
    {
        EXPECT_EQ(ShapeArabic(each.Read), each.Shown);
        EXPECT_EQ(ShapeArabic(each.Shown), each.Shown) << "shaped twice";
    }
}
