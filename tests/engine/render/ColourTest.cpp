#include "engine/render/Colour.h"

#include "engine/scene/SceneFixture.h"

TEST_F(SceneFixture, ColoursAreReadAsNumbersOrNamesOfThePalette)
{
    Write("settings/Palette.yaml", "Colours: {ice: '#80C0ff', wrong: blue}");
    EXPECT_EQ(Colour::Parse("#FF0033").value(), (Colour{1, 0, 0.2f, 1}));
    EXPECT_EQ(Colour::Parse("#00000033").value(), (Colour{0, 0, 0, 0.2f}));
    EXPECT_EQ(Colour::Parse("ice").value().ToText(), "#80C0FFFF");
    for (const char* text : {"", "#", "#12345", "#12345G", "#1234567", "#-1-1-1", "#123456789", "wrong", "unknown"})
        EXPECT_FALSE(Colour::Parse(text)) << text;
    EXPECT_EQ((Colour{-1, 0.5f, 2, NAN}).ToText(), "#0080FF00");
}

TEST(ColourTest, ThePaletteThatShipsIsSound)
{
    Resources::AddFolder("assets");
    for (const char* name :
         {"background", "panel", "raised", "line", "text", "dim", "accent", "good", "bad", "white", "black", "clear"})
        EXPECT_TRUE(Colour::Parse(name)) << name;
}
