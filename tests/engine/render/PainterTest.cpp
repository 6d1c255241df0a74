#include "engine/render/Painter.h"

#include "engine/base/Utf.h"
#include "engine/render/Display.h"
#include "engine/render/TextLayout.h"
#include "engine/render/Texture.h"
#include "engine/scene/SceneFixture.h"

#include <glm/ext/matrix_transform.hpp>

static constexpr glm::ivec2 SIZE{64, 64};
static constexpr Area MIDDLE{{16, 16}, {48, 48}};
static constexpr Colour RED{1, 0, 0, 1};
static constexpr Colour GREEN{0, 1, 0, 1};

class PainterTest : public SceneFixture
{
protected:
    PainterTest() { Resources::AddFolder("assets"); }

    /// Draws a frame on black.
    template <class Draw> void Paint(const Draw& draw)
    {
        m_Display.BeginFrame({0, 0, 0});
        m_Painter.Begin(SIZE);
        draw();
        m_Painter.End();
        m_Frame = m_Display.TakePicture();
    }

    /// The colour of the last frame at a pixel, counted from the lower left one.
    std::string At(glm::ivec2 pixel) const
    {
        const auto* parts = &m_Frame.Pixels.at(4 * ((SIZE.y - 1 - pixel.y) * SIZE.x + pixel.x));
        return Colour{parts[0] / 255.0f, parts[1] / 255.0f, parts[2] / 255.0f}.ToText().substr(0, 7);
    }

    Display m_Display{"Test", true, SIZE};
    Painter m_Painter;
    Picture m_Frame;
};

TEST_F(PainterTest, ShapesCoverWhatTheyShould)
{
    auto& p = m_Painter;
    const auto turnedBy = [](float degrees) {
        return glm::rotate(glm::translate(glm::mat4(1), {32, 32, 0}), glm::radians(degrees), {0, 0, 1});
    };
    const Texture white({1, 1, {255, 255, 255, 255}});
    const struct
    {
        const char* Name;
        std::function<void()> Draw;
        std::vector<glm::ivec2> Covered;
        std::vector<glm::ivec2> Free;
    } cases[] = {
        {"area", [&] { p.Fill(MIDDLE, RED); }, {{16, 16}, {47, 47}}, {{15, 16}, {48, 47}, {16, 48}}},
        {"rounded", [&] { p.Fill(MIDDLE, RED, 8); }, {{16, 32}, {32, 47}, {20, 20}}, {{16, 16}, {47, 47}, {15, 32}}},
        {"round picture",
         [&] {
             p.Draw(white, MIDDLE, RED, {{0, 0}, {1, 1}}, 16);
         },
         {{32, 17}},
         {{18, 18}}},
        {"outline", [&] { p.Outline(MIDDLE, RED, 2); }, {{16, 32}, {17, 32}, {32, 46}}, {{15, 32}, {18, 32}}},
        {"disc", [&] { p.DrawSector(nullptr, MIDDLE, RED, 1); }, {{32, 46}, {17, 32}}, {{18, 18}, {45, 45}}},
        {"sector", [&] { p.DrawSector(nullptr, MIDDLE, RED, 0.25f); }, {{34, 34}, {40, 40}}, {{30, 34}, {34, 30}}},
        {"picture's sector", [&] { p.DrawSector(&white, MIDDLE, RED, 0.75f); }, {{46, 46}, {17, 17}}, {{18, 46}}},
        {"nothing",
         [&] {
             p.DrawSector(nullptr, MIDDLE, RED, 0);
             p.Fill({}, RED);
         },
         {},
         {{32, 32}, {0, 0}}},
        {"turned",
         [&] {
             p.SetTransform(turnedBy(90));
             p.Fill({{0, -2}, {20, 2}}, RED);
         },
         {{32, 34}, {32, 50}},
         {{32, 30}, {50, 32}}},
        {"mirrored",
         [&] {
             p.SetTransform(glm::scale(turnedBy(0), {-1, 1, 1}));
             p.Fill({{0, 0}, {20, 20}}, RED, 4);
         },
         {{13, 40}, {30, 40}},
         {{34, 40}, {12, 32}}},
        {"clipped",
         [&] {
             p.Clip({{0, 0}, {40, 40}});
             p.Clip({{20, 20}, {64, 64}});
             p.Fill(MIDDLE, RED);
             p.Unclip();
             p.Unclip();
             p.Fill({{0, 0}, {4, 4}}, RED);
         },
         {{20, 20}, {39, 39}, {0, 0}},
         {{19, 30}, {30, 40}}},
    };
    for (const auto& each : cases)
    {
        Paint(each.Draw);
        for (const auto& pixel : each.Covered)
            EXPECT_EQ(At(pixel), "#FF0000") << each.Name << " at " << pixel.x << ", " << pixel.y;
        for (const auto& pixel : each.Free)
            EXPECT_EQ(At(pixel), "#000000") << each.Name << " at " << pixel.x << ", " << pixel.y;
    }
}

TEST_F(PainterTest, PicturesStandUprightAndTheirSoftEdgesKeepTheirColour)
{
    for (const int height : {2, 400}) // a small picture and one with a texture of its own
    {
        Picture pixels{1, height, {}};
        for (int y = 0; y < height; ++y)
            pixels.Pixels.insert(pixels.Pixels.end(), {uint8_t(y < height / 2 ? 255 : 0), 0, 0, 255});
        const Texture flag(pixels);
        Paint([&] {
            m_Painter.Draw(flag, {{0, 0}, {32, 64}});
            m_Painter.Draw(flag, {{32, 0}, {64, 64}}, {}, {{0, 0}, {1, 0.25f}});
        });
        EXPECT_EQ(At({8, 63}), "#FF0000") << height;
        EXPECT_EQ(At({8, 0}), "#000000") << height;
        EXPECT_EQ(At({40, 63}), "#000000") << height;
    }

    const Texture fading({2, 1, {255, 255, 255, 255, 0, 0, 0, 0}});
    Paint([&] {
        m_Painter.Fill({{0, 0}, SIZE}, {1, 1, 1, 1});
        m_Painter.Draw(fading, {{0, 0}, SIZE});
    });
    for (int x = 0; x < SIZE.x; ++x)
        EXPECT_EQ(At({x, 32}), "#FFFFFF") << x;
}

TEST_F(PainterTest, MoreGlyphsAndShapesThanFitAtOnceAreAllDrawn)
{
    const TextLayout block("█", {.Size = 30});
    std::string many;
    for (char32_t character = 0x4E00; character < 0x4E00 + 400; ++character)
        AppendCharacter(many, character);
    Paint([&] {
        m_Painter.Clip({{0, 0}, {32, 64}});
        m_Painter.Write(block, {0, 40}, RED);
        m_Painter.Write(TextLayout(many, {.Size = 150}), {100, 100}, RED);
        m_Painter.Fill({{0, 0}, {64, 4}}, RED);
        m_Painter.Unclip();
        for (int i = 0; i < 20'000; ++i)
            m_Painter.Fill({{60, 60}, {64, 64}}, GREEN);
        m_Painter.Write(block, {40, 40}, GREEN);
    });
    EXPECT_EQ(At({6, 25}), "#FF0000");
    EXPECT_EQ(At({31, 0}), "#FF0000");
    EXPECT_EQ(At({32, 0}), "#000000") << "still clipped";
    EXPECT_EQ(At({46, 25}), "#00FF00");
}

TEST(TextureTest, OutlivesTheDisplaysThatShowIt)
{
    const Texture picture({1, 1, {255, 0, 0, 255}});
    for (int i = 0; i < 2; ++i)
    {
        auto display = std::make_unique<Display>("Test", true, SIZE);
        Painter painter;
        display->BeginFrame({0, 0, 0});
        painter.Begin(SIZE);
        painter.Draw(picture, {{0, 0}, SIZE});
        painter.Write(TextLayout("text", {}), {0, 0}, RED);
        painter.End();
        EXPECT_EQ(display->TakePicture().Pixels.at(0), 255);
        display.reset();
    }
}

TEST_F(SceneFixture, PicturesLoadByNameAndDamagedOnesAreToldOnce)
{
    Write("pictures/icons/Axe.svg", "<svg width='8' height='4'><rect width='8' height='4' fill='#f00'/></svg>");
    Write("pictures/Cut.svg", "<svg width='8' height='4'><rect width='8' height='4' fill='#f00'/>");
    Write("pictures/Broken.png", "no picture");
    const auto axe = Resources::Load<Texture>("icons/Axe");
    EXPECT_EQ(axe->Name, "icons/Axe");
    EXPECT_EQ(axe->Pixels().Width, 16) << "twice its own size";
    EXPECT_EQ(axe->Pixels().Pixels.at(0), 255);
    for (const char* name : {"Cut", "Broken", "Cut", "Broken"})
        EXPECT_FALSE(Resources::Load<Texture>(name));
    EXPECT_EQ(TakeLog(LogType::Error).size(), 2u);

    Write("pictures/Half.png", axe->Pixels().ToPng().substr(0, 60));
    const auto half = Resources::Load<Texture>("Half"); // its size can be read
    EXPECT_EQ(half->Pixels().Pixels, std::vector<uint8_t>(4 * 16 * 8));
    EXPECT_EQ(half->Pixels().Width, 16);
    EXPECT_EQ(TakeLog(LogType::Error).size(), 1u);
}
