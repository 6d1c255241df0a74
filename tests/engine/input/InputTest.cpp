#include "engine/input/Input.h"

#include "engine/base/Errors.h"
#include "engine/input/InputFeed.h"
#include "engine/scene/SceneFixture.h"

class InputTest : public SceneFixture
{
protected:
    InputTest() { Frame::Add(FrameStep::Input, Input::BeginFrame); }

    /// The touches of the next frame, as "finger phase x,y by x,y" each.
    static std::string NextTouches()
    {
        RunFrames(1);
        std::ostringstream text;
        for (const auto& [finger, phase, position, delta, seconds, taps, pressure, maximum] : Input::Touches())
            text << finger << ' ' << EnumName(phase) << ' ' << position.x << ',' << position.y << " by " << delta.x
                 << ',' << delta.y << "; ";
        return text.str();
    }
};

TEST_F(InputTest, TouchesFollowTheirFingers)
{
    EXPECT_EQ(NextTouches(), "");
    InputFeed::PressFinger({10, 20});
    InputFeed::PressFinger({900, 20}, 77);
    EXPECT_EQ(NextTouches(), "0 Began 10,20 by 0,0; 1 Began 900,20 by 0,0; ");
    InputFeed::DragFinger({13, 21}, 77);
    InputFeed::DragFinger({903, 19}, 77);
    EXPECT_EQ(NextTouches(), "0 Stationary 10,20 by 0,0; 1 Moved 903,19 by 3,-1; ");
    EXPECT_FLOAT_EQ(Input::Touches()[0].SecondsSinceLast, 1.0f / 60);

    InputFeed::DragFinger({15, 20});
    InputFeed::ReleaseFinger();
    InputFeed::PressFinger({500, 500});
    EXPECT_EQ(NextTouches(), "0 Ended 15,20 by 5,0; 1 Stationary 903,19 by 0,0; 2 Began 500,500 by 0,0; ");
    InputFeed::PressFinger({1, 1}, 5);
    InputFeed::CancelAll();
    EXPECT_EQ(NextTouches(), "1 Cancelled 903,19 by 0,0; 2 Cancelled 500,500 by 0,0; 0 Began 1,1 by 0,0; ");
    InputFeed::DragFinger({2, 2}, 77);
    EXPECT_EQ(NextTouches(), "0 Cancelled 1,1 by 0,0; ");
    EXPECT_EQ(NextTouches(), "");
}

TEST_F(InputTest, WhatComesAndGoesBetweenFramesIsThereForOne)
{
    InputFeed::PressFinger({10, 20});
    InputFeed::DragFinger({30, 20});
    InputFeed::ReleaseFinger();
    InputFeed::PressKey(Key::Space);
    InputFeed::ReleaseKey(Key::Space);
    EXPECT_EQ(NextTouches(), "0 Began 10,20 by 0,0; ");
    EXPECT_TRUE(Input::IsHeld(Key::Space) && Input::WasPressed(Key::Space));
    EXPECT_EQ(NextTouches(), "0 Ended 30,20 by 20,0; ");
    EXPECT_FALSE(Input::IsHeld(Key::Space) || Input::WasPressed(Key::Space));
    EXPECT_EQ(NextTouches(), "");
}

TEST_F(InputTest, TapsCountInQuickSuccessionAtOnePlace)
{
    const auto tap = [](glm::vec2 position, double secondsBefore) {
        RunFrames(1, secondsBefore);
        InputFeed::PressFinger(position);
        RunFrames(1);
        InputFeed::ReleaseFinger();
        return Input::Touches().back().TapCount;
    };
    EXPECT_EQ(tap({100, 100}, 1), 1);
    EXPECT_EQ(tap({110, 100}, 0.2), 2);
    EXPECT_EQ(tap({110, 100}, 0.2), 3);
    EXPECT_EQ(tap({300, 100}, 0.2), 1);
    EXPECT_EQ(tap({300, 100}, 0.6), 1);
}

TEST_F(InputTest, TheMouseIsAFingerUnlessTheDesktopIsOne)
{
    const auto click = [] {
        InputFeed::MoveMouse({40, 50});
        InputFeed::PressKey(Key::MouseLeft);
        InputFeed::PressKey(Key::MouseRight);
        RunFrames(1);
        InputFeed::MoveMouse({43, 48});
        RunFrames(1);
    };
    click();
    ASSERT_EQ(Input::Touches().size(), 1u);
    EXPECT_EQ(Input::Touches()[0].Position, glm::vec2(43, 48));
    EXPECT_FALSE(Input::IsHeld(Key::MouseLeft) || Input::IsHeld(Key::MouseRight));
    EXPECT_EQ(Input::MousePosition(), glm::vec2(0));
    EXPECT_EQ(Input::Axis("Mouse X"), 0);
    InputFeed::ReleaseKey(Key::MouseLeft);
    EXPECT_EQ(NextTouches(), "0 Ended 43,48 by 0,0; ");

    Input::StandsForPhone = false;
    click();
    EXPECT_TRUE(Input::Touches().empty());
    EXPECT_TRUE(Input::IsHeld(Key::MouseLeft) && Input::IsHeld(Key::MouseRight));
    EXPECT_EQ(Input::MousePosition(), glm::vec2(43, 48));
    EXPECT_EQ(glm::vec2(Input::Axis("Mouse X"), Input::Axis("Mouse Y")), glm::vec2(3, -2));
}

TEST_F(InputTest, TheKeyboardIsAGamepadThatARealOneJoins)
{
    EXPECT_EQ(Input::Gamepads(), std::vector<std::string>{"Keyboard"});
    InputFeed::SetGamepads({"Pad"});
    EXPECT_EQ(Input::Gamepads(), (std::vector<std::string>{"Keyboard", "Pad"}));

    InputFeed::PressKey(Key::W);
    InputFeed::PressKey(Key::Left);
    InputFeed::PressKey(Key::Space);
    InputFeed::PressKey(Key::JoystickButton0);
    InputFeed::MoveAxis("LookVertical", 0.5);
    RunFrames(1);
    const std::pair<std::string_view, float> axes[] = {{"Horizontal", 0},      {"Vertical", 1}, {"Axis1", 1},
                                                       {"LookHorizontal", -1}, {"Axis4", 0.5},  {"Axis28", 0}};
    for (const auto& [name, value] : axes)
        EXPECT_EQ(Input::Axis(name), value) << name;
    EXPECT_TRUE(Input::IsHeld(Key::JoystickButton5) && Input::IsHeld(Key::JoystickButton0));
    for (const auto name : {"Axis29", "Axis", "vertical", ""})
        EXPECT_THROW(Input::Axis(name), ArgumentError) << name;

    InputFeed::PressKey(Key::D);
    InputFeed::MoveAxis("Vertical", 1);
    RunFrames(1);
    EXPECT_FLOAT_EQ(Input::Axis("Horizontal"), std::sqrt(0.5f));
    EXPECT_EQ(Input::Axis("Vertical"), 1);

    Input::StandsForPhone = false;
    EXPECT_EQ(Input::Axis("Horizontal"), 0);
    EXPECT_FALSE(Input::IsHeld(Key::JoystickButton5));
    EXPECT_EQ(Input::Gamepads(), std::vector<std::string>{"Pad"});
}

TEST_F(InputTest, MenusGetSteps)
{
    const auto countSteps = [](int frames, glm::ivec2 step) {
        int count = 0;
        for (; frames > 0; --frames)
        {
            RunFrames(1);
            count += Input::NavigationStep() == step;
        }
        return count;
    };
    const std::pair<Key, glm::ivec2> keys[] = {
        {Key::Left, {-1, 0}}, {Key::JoystickButton12, {1, 0}}, {Key::W, {0, 1}}, {Key::JoystickButton14, {0, -1}}};
    for (const auto& [key, step] : keys)
    {
        InputFeed::PressKey(key);
        EXPECT_EQ(countSteps(20, step), 1) << EnumName(key);
        EXPECT_GT(countSteps(40, step), 2) << EnumName(key);
        InputFeed::ReleaseKey(key);
        EXPECT_EQ(countSteps(60, {0, 0}), 60) << EnumName(key);
    }
    InputFeed::MoveAxis("Horizontal", -0.4);
    EXPECT_EQ(countSteps(1, {0, 0}), 1);
    InputFeed::MoveAxis("Horizontal", -0.8);
    EXPECT_EQ(countSteps(1, {-1, 0}), 1);
}

TEST_F(InputTest, MenusAreTouchedOnlyByTheirOwnButtons)
{
    struct Case
    {
        Key Pressed;
        bool IsSubmit, IsCancel;
    };
    const Case cases[] = {{Key::Return, true, false},    {Key::JoystickButton0, true, false},
                          {Key::Escape, false, true},    {Key::JoystickButton1, false, true},
                          {Key::R, false, false}, // stands for button 0 only in a match
                          {Key::LeftShift, false, false}};
    for (const auto& [key, isSubmit, isCancel] : cases)
    {
        InputFeed::PressKey(key);
        RunFrames(1);
        EXPECT_EQ(Input::WasSubmitPressed(), isSubmit) << EnumName(key);
        EXPECT_EQ(Input::WasCancelPressed(), isCancel) << EnumName(key);
        EXPECT_EQ(Input::NavigationStep(), glm::ivec2(0)) << EnumName(key);
        RunFrames(1);
        EXPECT_FALSE(Input::WasSubmitPressed() || Input::WasCancelPressed()) << EnumName(key);
    }
}

TEST_F(InputTest, TheGyroscopeTellsTheRotationWhileItIsOn)
{
    InputFeed::SetRotationRate(glm::vec3(1, 2, 3));
    EXPECT_EQ(Input::RotationRate(), glm::vec3(0));
    Input::EnableGyroscope(true);
    EXPECT_EQ(Input::RotationRate(), glm::vec3(1, 2, 3));
}
