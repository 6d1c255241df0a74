#include "engine/render/TextLayout.h"

#include "engine/base/Arabic.h"
#include "engine/base/Utf.h"
#include "engine/render/Font.h"
#include "engine/scene/SceneFixture.h"

using Lines = std::vector<std::string>;

class TextLayoutTest : public SceneFixture
{
protected:
    TextLayoutTest() { Resources::AddFolder("assets"); }

    static float WidthOf(std::string_view text) { return TextLayout(text, {}).Size.x; }

    /// The lines of a text as they show, with the signs that belong to their glyphs.
    static Lines Set(const std::string& text, const TextStyle& style)
    {
        std::map<std::pair<const FontFace*, int>, char32_t> signs;
        const auto font = Resources::Load<Font>("Text");
        const auto known = text + "…" + ShapeArabic(text);
        for (std::string_view rest = known; !rest.empty();)
        {
            const auto sign = TakeCharacter(rest);
            const auto* face = font->Find(sign);
            signs[{face, face->Find(sign)}] = sign;
        }

        const TextLayout layout(text, style);
        Lines lines(std::lround(layout.Size.y / style.Size));
        for (const auto& glyph : layout.Glyphs)
            AppendCharacter(lines.at(static_cast<std::size_t>(glyph.Position.y / style.Size)),
                            signs.at({glyph.Face, glyph.Index}));
        return lines;
    }
};

TEST_F(TextLayoutTest, BreaksLinesWhereTheLanguageAllows)
{
    const struct
    {
        std::string Text;
        std::string Widest; ///< what just fits
        Lines Shown;
    } cases[] = {
        {"one two three", "", {"one two three"}},
        {"one two three", "one two", {"one two", "three"}},
        {"one two  three", "three", {"one", "two", "three"}},
        {"one\n\ntwo\n", "one", {"one", "", "two", ""}},
        {"", "one", {""}},
        {"mmmmmii", "mmm", {"mmm", "mmii"}},
        {"我们等待，黎明。", "我们等待", {"我们等", "待，黎", "明。"}},
        {"第3局 AB", "第3局", {"第3局", "AB"}},
        {"一二三四 five", "二二二二", {"一二三四", "five"}},
        {"لعبة في الشمال", "لعبة في", {ShapeArabic("لعبة في"), ShapeArabic("الشمال")}},
        {ShapeArabic("لعبة في الشمال"), "لعبة في", {ShapeArabic("لعبة في"), ShapeArabic("الشمال")}},
        {"الشمال one two الشمال", "الشمال one", {"one " + ShapeArabic("الشمال"), ShapeArabic("الشمال") + " two"}},
    };
    for (const auto& each : cases)
        EXPECT_EQ(Set(each.Text, {.Width = WidthOf(each.Widest)}), each.Shown) << each.Text;
}

TEST_F(TextLayoutTest, AnEllipsisStandsForWhatHasNoRoom)
{
    TextStyle style{.Width = WidthOf("one two…"), .Height = 50};
    EXPECT_EQ(Set("one two one two one two", style), (Lines{"one two", "one two…"}));
    EXPECT_EQ(Set("one two\none two", style), (Lines{"one two", "one two"}));
    EXPECT_EQ(Set("one\ntwo\nthree", style), (Lines{"one", "two…"}));
    EXPECT_EQ(Set("لعبة في الشمال البارد جدا والبعيد", style).at(1).substr(0, 3), "…");

    style.IsOneLine = true;
    EXPECT_EQ(Set("one two", style), (Lines{"one two"}));
    EXPECT_EQ(Set("one twofold", style), (Lines{"one two…"}));
    EXPECT_EQ(Set("one\n", style), (Lines{"one"}));
    EXPECT_EQ(Set("one two", {.Width = 1, .Height = 1}), (Lines{"…"}));
}

TEST_F(TextLayoutTest, LinesStandWhereTheyAreAligned)
{
    const float free = WidthOf("three") - WidthOf("o");
    for (const auto align : {TextAlign::Left, TextAlign::Centre, TextAlign::Right})
    {
        const auto part = static_cast<float>(align) / 2;
        EXPECT_NEAR(TextLayout("three\no", {.Align = align}).Glyphs.back().Position.x, free * part, 0.01f);
        EXPECT_NEAR(TextLayout("o", {.Align = align, .Width = 100}).Glyphs.back().Position.x,
                    (100 - WidthOf("o")) * part, 0.01f);
    }
    EXPECT_LT(WidthOf("AV"), WidthOf("A") + WidthOf("V")) << "the letters stand closer";
}

TEST_F(TextLayoutTest, MarkupColoursAndBrokenTagsShowAsWritten)
{
    const Colour red{1, 0, 0, 1};
    const Colour blue{0, 0, 1, 1};
    const struct
    {
        std::string Text;
        std::string Shown;
        std::vector<std::optional<Colour>> Colours;
    } cases[] = {
        {"a<color=#FF0000>b</color>c", "abc", {{}, red, {}}},
        {"<color=#FF0000>a<color=#0000FF>b</color>c", "abc", {red, blue, red}},
        {"<color=#FF0000>\nف</color>.", ".ﻑ", {{}, red}}, // in display order
        {"</color>", "</color>", {}},
        {"<color=#FF00>a", "<color=#FF00>a", {}},
        {"<color=#FF0000", "<color=#FF0000", {}},
        {"<color=<b><", "<color=<b><", {}},
    };
    for (const auto& each : cases)
    {
        const TextLayout marked(each.Text, {.HasMarkup = true});
        const TextLayout plain(each.Shown, {});
        ASSERT_EQ(marked.Glyphs.size(), plain.Glyphs.size()) << each.Text;
        for (std::size_t i = 0; i < plain.Glyphs.size(); ++i)
        {
            EXPECT_EQ(marked.Glyphs[i].Index, plain.Glyphs[i].Index) << each.Text;
            EXPECT_EQ(marked.Glyphs[i].Own, i < each.Colours.size() ? each.Colours[i] : std::nullopt) << each.Text;
        }
    }
    EXPECT_GT(TextLayout("<color=#FF0000>a</color>", {}).Glyphs.size(), 1u) << "a player's name shows as typed";
}

TEST_F(TextLayoutTest, DamagedFontsAreToldOnceAndStandAsMissing)
{
    const std::filesystem::path sound = "assets/fonts/DejaVuSansMono.ttf";
    const auto damaged = m_Folder / "Damaged.ttf";
    std::filesystem::create_directories(m_Folder);
    std::filesystem::copy_file(sound, damaged);
    std::fstream(damaged).seekp(100'000).put('!');
    const auto shortened = m_Folder / "Shortened.ttf";
    std::filesystem::copy_file(sound, shortened);
    std::filesystem::resize_file(shortened, 200'000);

    const Font empty({damaged, shortened, "missing.ttf"});
    EXPECT_EQ(TakeLog(LogType::Error).size(), 3u);
    const TextLayout invisible("text", {.Face = &empty});
    EXPECT_TRUE(invisible.Glyphs.empty());
    EXPECT_GT(invisible.Size.x, 0);

    const Font font({damaged, sound});
    EXPECT_TRUE(TakeLog(LogType::Error).empty());
    const TextLayout unknown("寒\t\x01\xFF", {.Face = &font});
    EXPECT_EQ(unknown.Glyphs.at(0).Index, 0) << "an empty box";
}
