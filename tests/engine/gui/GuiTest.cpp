/*
 * Checks the controls without a display, through the parts that GuiRecorder collects while the GUI
 * calls run. A press or an edit is looked up in the last frame's parts but carried out in the next
 * frame, when the part shows again. So the tests run a frame before they act and at least one more
 * before they look at the result.
 */
#include "GuiFixture.h"
#include "GuiRecorder.h"

COMPONENT(GuiCaller)

using GuiTest = GuiFixture;

TEST_F(GuiTest, APressIsSeenByOneButtonInOneFrame)
{
    std::vector<int> presses(3);
    const auto members = Show([&] {
        const auto window = Gui::Area({0, 0, 200, 200}, "Members");
        for (int i = 0; i < 3; ++i)
        {
            const auto row = Gui::Row();
            Gui::Label("Player " + std::to_string(i));
            presses[i] += Gui::Button("Accept");
        }
    });
    RunFrames(1);
    // The button's text shows three times, so the label before it decides. The press is used up in
    // the first of the next three frames, which leaves the count at 1.
    GuiRecorder::Press("Accept", "Player 1");
    RunFrames(3);
    EXPECT_EQ(presses, (std::vector{0, 1, 0}));

    // A window that is gone by then never learns of it, even when it comes back.
    GuiRecorder::Press("Accept", "Player 1");
    members->SetEnabled(false);
    // Nothing shows in these frames. When parts appear again, the recorder sees that its last
    // frame wasn't the one just before and drops the waiting press.
    RunFrames(2);
    EXPECT_TRUE(GuiRecorder::Texts().empty());
    members->SetEnabled(true);
    RunFrames(2);
    EXPECT_EQ(presses, (std::vector{0, 1, 0}));
}

TEST_F(GuiTest, ControlsChangeTheirValues)
{
    const std::vector<std::string> regions{"Auto", "Asia", "Eu", "Us"};
    std::string address = "127.0.0.1";
    std::string name = "Ravn";
    float limit = 100;
    int region = 0;
    std::vector<std::string> changes;
    const auto note = [&](bool hasChanged, const char* what) {
        if (hasChanged)
            changes.emplace_back(what);
    };
    Show([&] {
        const auto window = Gui::Area({0, 0, 200, 200});
        Gui::Label("Name");
        note(Gui::TextField(name), "name");
        Gui::Label("Address");
        note(Gui::TextArea(address), "address");
        Gui::Label("Limit: " + std::to_string(limit));
        note(Gui::Slider(limit, 0, 5000), "limit");
        note(Gui::SelectionGrid(region, regions, 3), "region");
    });
    // Two frames run so that a change reported twice would show. The exchange empties the list, so
    // every check sees only its own change.
    const auto expectChange = [&](const char* what) {
        RunFrames(2);
        EXPECT_EQ(std::exchange(changes, {}), std::vector<std::string>{what});
    };

    RunFrames(1);
    GuiRecorder::Type("Address", "10.0.0.7");
    expectChange("address");
    // Texts are matched by their beginning, as the label reads "Limit: 100.000000".
    GuiRecorder::Slide("Limit", 900);
    expectChange("limit");
    // With three columns "Us" stands alone in the second row, at index 3.
    GuiRecorder::Press("Us");
    expectChange("region");
    EXPECT_EQ(name, "Ravn");
    EXPECT_EQ(address, "10.0.0.7");
    EXPECT_EQ(limit, 900);
    EXPECT_EQ(region, 3);
}

TEST_F(GuiTest, AnErrorOrAnEarlyReturnLeavesTheOthersAlone)
{
    Show([] {
        // The area, row, font and disabling end with these objects, also when the exception leaves
        // the function. Otherwise "Sound" would show disabled or inside the broken window.
        const auto window = Gui::Area({0, 0, 200, 200}, "Broken");
        const auto row = Gui::Row();
        const auto letters = Gui::Monospace();
        Gui::Button("Leave");
        const auto disabled = Gui::Enable(false);
        Gui::Button("Save");
        throw Error("The clan is gone");
    });
    bool isPressed = false;
    Show([&] { isPressed |= Gui::Button("Sound"); });
    RunFrames(1);

    EXPECT_TRUE(GuiRecorder::Find("Leave").IsEnabled);
    EXPECT_THROW(GuiRecorder::Press("Save"), Error);
    GuiRecorder::Press("Sound");
    RunFrames(1);
    EXPECT_TRUE(isPressed);
    // The function threw once in each of the two frames.
    EXPECT_EQ(TakeLog(LogType::Exception).size(), 2);
}
