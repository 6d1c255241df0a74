#include "engine/input/InputReader.h"

#include "engine/input/Input.h"
#include "engine/input/Keyboard.h"
#include "engine/render/Display.h"
#include "engine/render/Screen.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneFixture.h"

#include <SDL.h>

/// Notes what it hears of the window.
class WindowWitness : public Component
{
public:
    DESCRIBE_AFTER(Component, WindowWitness)

    std::vector<std::string> Calls;

private:
    void OnPause(bool isPaused) override { Calls.push_back(isPaused ? "pause" : "resume"); }
    void OnFocus(bool hasFocus) override { Calls.push_back(hasFocus ? "focus" : "no focus"); }
};
COMPONENT(WindowWitness)

class InputReaderTest : public SceneFixture
{
protected:
    InputReaderTest()
    {
        SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1");
        m_Display.emplace("Test", true, glm::ivec2(640, 360));
        m_Reader.emplace();
        Frame::Add(FrameStep::Input, [this] { m_Reader->Read(); });
        RunFrames(1);
    }

    static void Push(SDL_Event event) { EXPECT_EQ(SDL_PushEvent(&event), 1); }

    static void PushKey(SDL_Scancode place, uint16_t modifiers = 0)
    {
        SDL_Event event{SDL_KEYDOWN};
        event.key.keysym.scancode = place;
        event.key.keysym.sym = SDL_GetKeyFromScancode(place);
        event.key.keysym.mod = modifiers;
        Push(event);
    }

    std::optional<Display> m_Display;
    std::optional<InputReader> m_Reader;
};

TEST_F(InputReaderTest, PlacesAreThoseOfTheScreen)
{
    Screen::Size = {1280, 720};
    SDL_Event click{SDL_MOUSEBUTTONDOWN};
    click.button = {
        .type = SDL_MOUSEBUTTONDOWN, .windowID = 1, .button = SDL_BUTTON_LEFT, .state = SDL_PRESSED, .x = 100};
    Push(click);
    SDL_Event touch{SDL_FINGERDOWN};
    touch.tfinger = {.type = SDL_FINGERDOWN, .fingerId = 9, .x = 0.25, .y = 0.75, .pressure = 0.5};
    Push(touch);
    RunFrames(1);
    ASSERT_EQ(Input::Touches().size(), 2u);
    EXPECT_EQ(Input::Touches()[0].Position, glm::vec2(201, 719));
    EXPECT_EQ(Input::Touches()[1].Position, glm::vec2(320, 180));
    EXPECT_EQ(Input::Touches()[1].Pressure, 0.5);
}

TEST_F(InputReaderTest, KeysPlayOrType)
{
    PushKey(SDL_SCANCODE_R);
    PushKey(SDL_SCANCODE_TAB);
    RunFrames(1);
    EXPECT_TRUE(Input::IsHeld(Key::JoystickButton0) && Input::IsHeld(Key::JoystickButton12));
    EXPECT_FALSE(SDL_IsTextInputActive());

    auto keyboard = Keyboard::Open("");
    SDL_SetClipboardText("pasted");
    SDL_Event typed{SDL_TEXTINPUT};
    std::strcpy(typed.text.text, "é");
    Push(typed);
    PushKey(SDL_SCANCODE_V, KMOD_LCTRL);
    PushKey(SDL_SCANCODE_BACKSPACE);
    RunFrames(1);
    EXPECT_EQ(keyboard->Text, "épaste");
    EXPECT_TRUE(SDL_IsTextInputActive());

    PushKey(SDL_SCANCODE_A, KMOD_LCTRL);
    PushKey(SDL_SCANCODE_V, KMOD_LCTRL);
    RunFrames(1);
    EXPECT_EQ(keyboard->Text, "pasted");

    PushKey(SDL_SCANCODE_AC_BACK);
    RunFrames(1);
    EXPECT_TRUE(keyboard->WasCancelled()) << "as by Escape";

    keyboard = Keyboard::Open("kept");
    RunFrames(1);
    SDL_StopTextInput();
    RunFrames(1);
    EXPECT_FALSE(keyboard->IsOpen()) << "a phone's own keyboard was put away";
    EXPECT_FALSE(keyboard->IsDone() || keyboard->WasCancelled());
}

TEST_F(InputReaderTest, GamepadsComeAndGo)
{
    const int device = SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX,
                                                 SDL_CONTROLLER_BUTTON_MAX, 0);
    ASSERT_GE(device, 0) << SDL_GetError();
    RunFrames(1);
    EXPECT_EQ(Input::Gamepads().size(), 2u);

    SDL_Joystick* const pad = SDL_JoystickFromInstanceID(SDL_JoystickGetDeviceInstanceID(device));
    SDL_JoystickSetVirtualAxis(pad, SDL_CONTROLLER_AXIS_LEFTX, 3000);
    SDL_JoystickSetVirtualAxis(pad, SDL_CONTROLLER_AXIS_LEFTY, -32768);
    SDL_JoystickSetVirtualButton(pad, SDL_CONTROLLER_BUTTON_RIGHTSHOULDER, 1);
    RunFrames(2);
    EXPECT_EQ(Input::Axis("Horizontal"), 0);
    EXPECT_EQ(Input::Axis("Vertical"), 1);
    EXPECT_TRUE(Input::IsHeld(Key::JoystickButton5));

    SDL_JoystickDetachVirtual(device);
    RunFrames(2);
    EXPECT_EQ(Input::Gamepads().size(), 1u);
    EXPECT_EQ(Input::Axis("Vertical"), 0);
    EXPECT_FALSE(Input::IsHeld(Key::JoystickButton5));
}

TEST_F(InputReaderTest, TheGameHearsOfTheWindowOncePerChange)
{
    const auto witness = SceneObject::Create("Witness")->Add<WindowWitness>();
    const auto push = [](SDL_WindowEventID change) {
        SDL_Event event{SDL_WINDOWEVENT};
        event.window = {.type = SDL_WINDOWEVENT, .windowID = 1, .event = static_cast<uint8_t>(change)};
        Push(event);
    };
    SDL_Window* const window = SDL_GetWindowFromID(1);
    PushKey(SDL_SCANCODE_W);
    RunFrames(1);
    push(SDL_WINDOWEVENT_FOCUS_LOST);
    push(SDL_WINDOWEVENT_FOCUS_LOST);
    SDL_HideWindow(window);
    push(SDL_WINDOWEVENT_MINIMIZED);
    RunFrames(1);
    EXPECT_FALSE(Input::IsHeld(Key::W));
    SDL_ShowWindow(window);
    push(SDL_WINDOWEVENT_FOCUS_GAINED);
    RunFrames(1);
    EXPECT_EQ(witness->Calls, (std::vector<std::string>{"no focus", "pause", "resume", "focus"}));
}
