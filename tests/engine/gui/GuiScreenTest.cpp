/*
 * Plays finger and keyboard input on a real display and checks which values change, whether the
 * GUI owns a touch and which colours reach the picture. The constructor hooks input, clearing and
 * GUI drawing into the frame, so RunFrames carries an input through to the screen. The tests first
 * run frames to get their controls shown, because a touch is judged by what is already there.
 */
#include "engine/gui/GuiScreen.h"

#include "GuiFixture.h"
#include "engine/input/Input.h"
#include "engine/input/InputFeed.h"
#include "engine/render/Display.h"

/// With a screen of 1280 x 720 pixels, two of which make a unit, and a finger.
class GuiScreenTest : public GuiFixture
{
protected:
    GuiScreenTest()
    {
        Resources::AddFolder("assets");
        // Made here and not with the other members, so that the assets folder is known before the
        // GUI is constructed.
        m_Gui.emplace();
        Frame::Add(FrameStep::Input, Input::BeginFrame);
        // Clears to white, the background that the colour test reckons with.
        Frame::Add(FrameStep::Draw, [&] { m_Display.BeginFrame({1, 1, 1}); });
        Frame::Add(FrameStep::Present, [&] { m_Gui->Draw(); });
    }

    /// Moves a finger over the screen, in units from its upper left corner. Tells whether its touch is the GUI's.
    static bool Swipe(glm::vec2 from, glm::vec2 to)
    {
        constexpr int STEPS = 10;
        // Doubles units to pixels and turns y around, as pixels count from the bottom: {50, 50}
        // becomes {100, 620}.
        const auto toPixels = [](glm::vec2 place) { return glm::vec2(2 * place.x, 720 - 2 * place.y); };
        InputFeed::PressFinger(toPixels(from));
        RunFrames(1);
        // Asked in the frame of the press, before the finger moves, so it depends on the starting
        // place alone.
        const bool isOwned = GuiScreen::Owns(Input::Touches().front());
        for (int i = 1; i <= STEPS; ++i)
        {
            InputFeed::DragFinger(toPixels(from + (to - from) * (1.0f * i / STEPS)));
            RunFrames(1);
        }
        InputFeed::ReleaseFinger();
        RunFrames(2);
        return isOwned;
    }
    static bool Tap(glm::vec2 place) { return Swipe(place, place); }

    // Four bytes make a pixel, red first, row after row. The last pixel, (1279, 719), starts at 4
    // * (719 * 1280 + 1279) = 3,686,396.
    uint8_t RedAt(int x, int y) const { return m_Display.TakePicture().Pixels.at(4 * (y * 1280 + x)); }

    Display m_Display{"Test", true, {1280, 720}};
    std::optional<GuiScreen> m_Gui;
};

TEST_F(GuiScreenTest, AFingerUsesWhatItSees)
{
    int low = 0;
    int high = 0;
    float limit = 0;
    Show([&] {
        low += Gui::Button("Low", {.At = GuiRect{0, 0, 200, 100}});
        Gui::Label("59", {.At = GuiRect{0, 300, 64, 20}});
    });
    Show([&] {
        const auto window = Gui::Area({100, 0, 200, 100}, "Above");
        high += Gui::Button("High");
        Gui::Slider(limit, 0, 100);
    });
    RunFrames(2);
    EXPECT_TRUE(Tap({50, 50}));
    // This place lies on both Low and the window. The window is on top, so High gets the press and
    // low stays at 1.
    EXPECT_TRUE(Tap({150, 40}));
    EXPECT_EQ(low, 1);
    EXPECT_EQ(high, 1);
    EXPECT_TRUE(Swipe({110, 67}, {290, 67}));
    EXPECT_EQ(limit, 100);

    EXPECT_FALSE(Tap({20, 310})) << "a label is no control";
    EXPECT_FALSE(Swipe({400, 50}, {50, 50})) << "came from elsewhere";
    // Low owns the touch because it began there, but a press needs the finger to be lifted on the
    // button too.
    EXPECT_TRUE(Swipe({50, 50}, {400, 50})) << "left before it was lifted";
    EXPECT_EQ(low, 1);
}

TEST_F(GuiScreenTest, DraggingScrollsAndPressesNothing)
{
    std::vector<int> presses(20);
    Show([&] {
        const auto box = Gui::Area({0, 0, 200, 100});
        Gui::Label("Members");
        const auto scroll = Gui::ScrollView();
        for (std::size_t i = 0; i < presses.size(); ++i)
            presses[i] += Gui::Button(std::to_string(i));
    });
    RunFrames(2);
    // The finger starts on a button and moves up by 80 units. The GUI owns the touch, yet it
    // scrolls and no button counts it as a press.
    EXPECT_TRUE(Swipe({50, 90}, {50, 10}));
    EXPECT_EQ(std::ranges::count(presses, 0), 20);
    Tap({50, 50});
    EXPECT_EQ(presses[0] + presses[1], 0);
    // Goes far past the end of the list, where scrolling stops. The last button, 19, is then at
    // the bottom of the box.
    Swipe({50, 90}, {50, -900});
    Tap({50, 90});
    EXPECT_EQ(presses[19], 1);
}

TEST_F(GuiScreenTest, TheKeyboardTypesIntoTheFieldThatWasTapped)
{
    std::string name = "Rav";
    std::string motto = "We own\nthe night";
    Show([&] {
        const auto window = Gui::Area({0, 0, 200, 200});
        Gui::TextField(name);
        Gui::TextArea(motto);
    });
    RunFrames(2);
    // A tap behind the text puts the cursor at its end, so "Rav" becomes "Ravn".
    Tap({190, 10});
    InputFeed::Type("n");
    RunFrames(2);
    EXPECT_EQ(name, "Ravn");

    Tap({190, 35}); // behind the first of two lines
    InputFeed::Type(" you,");
    RunFrames(2);
    EXPECT_EQ(motto, "We own you,\nthe night");

    // Hits neither field, which takes the keyboard away from both; what is typed next goes
    // nowhere.
    Tap({400, 300});
    InputFeed::Type("lost");
    RunFrames(2);
    EXPECT_EQ(name, "Ravn");
    EXPECT_EQ(motto, "We own you,\nthe night");
}

TEST_F(GuiScreenTest, PicturesAreTintedAndGoWithTheirCall)
{
    // A single white pixel is stretched over the screen. Tinted black at half opacity over white
    // it gives 255 / 2 = 127.5, hence the tolerance of 1.
    const Asset<Texture> white = std::make_shared<const Texture>(Picture{1, 1, {255, 255, 255, 255}});
    const auto fader = Show([&] { Gui::Picture(*white, {.At = Gui::Screen(), .Tint = {0, 0, 0, 0.5f}}); });
    RunFrames(1);
    EXPECT_NEAR(RedAt(0, 0), 128, 1);
    EXPECT_NEAR(RedAt(1279, 719), 128, 1);
    fader->Destroy();
    RunFrames(1);
    EXPECT_EQ(RedAt(0, 0), 255);
}
