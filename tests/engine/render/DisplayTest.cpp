#include "engine/render/Display.h"

#include "engine/base/Errors.h"
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"

#include <csignal>
#include <gtest/gtest.h>

namespace
{

constexpr bool OFFSCREEN = true;

}

TEST(DisplayTest, ThePictureShowsTheLastFrameAlsoAfterItWasPresented)
{
    Display display("Test", OFFSCREEN, {64, 32});
    display.Present(); // of a window that begins hidden, nothing has been drawn yet
    display.BeginFrame({1, 1, 1});
    display.Present();
    display.BeginFrame({1, 0.2, 0});
    const Picture drawn = display.TakePicture();
    display.Present();

    EXPECT_EQ(drawn.Width, 64);
    EXPECT_EQ(drawn.Height, 32);
    EXPECT_EQ(std::vector(drawn.Pixels.end() - 4, drawn.Pixels.end()), (std::vector<uint8_t>{255, 51, 0, 255}));
    EXPECT_EQ(display.TakePicture().Pixels, drawn.Pixels);
}

TEST(DisplayTest, AtHalfTheScaleTheFrameKeepsAllPixelsOfTheWindow)
{
    Display display("Test", OFFSCREEN, {65, 32});
    Graphics::Scale = 0.5f;
    display.BeginFrame({1, 0.2, 0});

    EXPECT_EQ(Screen::Size, glm::vec2(32, 16));
    EXPECT_EQ(display.TakePicture().Width, 65);
}

TEST(DisplayTest, ClosesWhenAsked)
{
    const Display display("Test", OFFSCREEN);
    EXPECT_FALSE(display.IsClosed());
    std::raise(SIGTERM);
    EXPECT_TRUE(display.IsClosed());
}

TEST(DisplayTest, AMissingScreenIsAnError)
{
    unsetenv("DISPLAY");
    for (const char* driver : {"x11", "offscreen"})
    {
        setenv("SDL_VIDEODRIVER", driver, true);
        EXPECT_THROW(Display("Test", !OFFSCREEN), Error) << driver;
    }
}
