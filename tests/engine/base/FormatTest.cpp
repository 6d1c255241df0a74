#include "engine/base/Format.h"

#include "engine/base/DateTime.h"
#include "engine/base/Errors.h"

#include <cmath>
#include <gtest/gtest.h>
#include <limits>

namespace Tests
{
enum class Colour : uint8_t
{
    Red = 1,
    Green
};
ENUMERATION(Colour, Red, Green)
}

struct FormatCase
{
    std::string_view Format;
    FormatArgument Argument;
    std::string_view Expected;
};

TEST(Format, WritesEachKindOfValueInItsForm)
{
    const FormatCase cases[] = {
        {"{0}", true, "True"},
        {"{0}", std::numeric_limits<int64_t>::min(), "-9223372036854775808"},
        {"{0}", std::numeric_limits<uint64_t>::max(), "18446744073709551615"},
        {"{0}", uint8_t{65}, "65"},
        {"{0}", Tests::Colour::Green, "Green"},
        {"{0}", Tests::Colour{9}, "9"},
        {"{0:D}", Tests::Colour::Green, "2"},
        {"{0}", static_cast<const char*>(nullptr), ""},
        {"{0}", std::optional<std::string>(), ""},
        {"{0:N2}", "a text has no forms", "a text has no forms"},
        {"{0}", DateTime(), "0001-01-01T00:00:00"},

        {"{0:D2}", 5, "05"},
        {"{0:D2}", -5, "-05"},
        {"{0:00}", 7, "07"},
        {"{0:00}", 123, "123"},
        {"{0:x2}", uint8_t{10}, "0a"},
        {"{0:X2}", 255, "FF"},
        {"{0:X}", 0, "0"},
        {"{0:N0}", 1234567, "1,234,567"},
        {"{0:N0}", -123, "-123"},
        {"{0:N2}", 1234.5, "1,234.50"},
        {"{0:F1}", 3, "3.0"},
        {"{0:0.###}", 1.5, "1.5"},
        {"{0:0.###}", 1000.0, "1000"},
        {"{0:0.0#}", 2, "2.0"},

        {"{0}", 17.5f, "17.5"},
        {"{0}", 0.1f + 0.2f, "0.3"},
        {"{0}", 0.1 + 0.2, "0.3"},
        {"{0}", 123456.789f, "123456.8"},
        {"{0}", 1234567.0f, "1234567"},
        {"{0}", 12345678.0f, "1.234568E+07"},
        {"{0}", 0.0001f, "0.0001"},
        {"{0}", -0.00001f, "-1E-05"},
        {"{0}", 0.0f, "0"},
        {"{0:F1}", 1e9f, "1000000000.0"},
        {"{0:F1}", std::numeric_limits<float>::quiet_NaN(), "NaN"},
        {"{0}", -std::numeric_limits<double>::infinity(), "-Infinity"},
    };
    for (const auto& each : cases)
        EXPECT_EQ(FormatList(each.Format, {&each.Argument, 1}), each.Expected) << each.Format;
}

TEST(Format, RoundsHalvesAwayFromZeroAndLeavesZeroWithoutSign)
{
    const FormatCase cases[] = {
        {"{0:F1}", 0.25f, "0.3"},     {"{0:F1}", -0.25f, "-0.3"},     {"{0:F1}", 0.35f, "0.4"},
        {"{0:F2}", 1.005, "1.01"},    {"{0:F1}", 0.249f, "0.2"},      {"{0:F0}", 2.5, "3"},
        {"{0:F0}", 0.5, "1"},         {"{0:F0}", 0.4999, "0"},        {"{0:F1}", 9.96f, "10.0"},
        {"{0:F1}", 0.05f, "0.1"},     {"{0:F1}", 0.004f, "0.0"},      {"{0:F1}", -0.04f, "0.0"},
        {"{0:F1}", -0.05f, "-0.1"},   {"{0:F1}", -0.0f, "0.0"},       {"{0}", -0.0, "0"},
        {"{0:0.00}", -0.001, "0.00"}, {"{0}", 1234566.5f, "1234567"},
    };
    for (const auto& each : cases)
        EXPECT_EQ(FormatList(each.Format, {&each.Argument, 1}), each.Expected) << each.Format << " " << each.Expected;

    // The sum's last bits depend on its order; the text doesn't.
    EXPECT_EQ(Format("{0:F1}", 12.35f), Format("{0:F1}", std::nextafter(12.35f, 0.0f)));
}

TEST(Format, FillsPlaceholders)
{
    EXPECT_EQ(Format("{1} {0} {1}", "a", std::string("b")), "b a b");
    EXPECT_EQ(Format("[{0,4}][{0,-4}][{0,1}][{1,6:F1}]", 12, 2.5), "[  12][12  ][12][   2.5]");
    EXPECT_EQ(Format("[{0,3}]", "é"), "[  é]");
    EXPECT_EQ(Format("{{0}} {{{0}}}", 1), "{0} {1}");
    EXPECT_EQ(Format("", 1), "");
    EXPECT_EQ(Format("plain"), "plain");
}

TEST(Format, RefusesWhatItCannotFill)
{
    for (const auto format : {"{1}", "{", "}", "a } b", "{0", "{}", "{-1}", "{x}", "{0,}", "{0,x}", "{0:Q}", "{0:F1x}",
                              "{0:#.#}", "{0:0.#0}", "{0:F999999999}", "{0,999999999}", "{99999999999}"})
        EXPECT_THROW(Format(format, 1), FormatError) << format;
    EXPECT_THROW(Format("{0:D2}", 1.5f), FormatError);
}
