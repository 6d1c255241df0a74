#include "engine/input/Input.h"

#include "engine/input/InputState.h"
#include "engine/input/Keyboard.h"
#include "engine/input/StepRepeater.h"
#include "engine/render/Screen.h"

#include <cmath>
#include <utility>

namespace
{

/// The keys that stand for the gamepad's buttons, from button 0 on.
constexpr Key BUTTON_KEYS[] = {Key::R,      Key::V, Key::Q, Key::G, Key::F,         Key::Space, Key::M,
                               Key::Escape, Key::H, Key::E, Key::C, Key::LeftShift, Key::Tab};

struct DirectionKeys
{
    Key Left, Right, Down, Up;
};

constexpr DirectionKeys MOVE_KEYS{Key::A, Key::D, Key::S, Key::W};
constexpr DirectionKeys ARROW_KEYS{Key::Left, Key::Right, Key::Down, Key::Up};
constexpr DirectionKeys DIRECTION_PAD{Key::JoystickButton11, Key::JoystickButton12, Key::JoystickButton14,
                                      Key::JoystickButton13};

/// The keys that stand for a stick, and the numbers of its axes.
constexpr struct
{
    std::size_t X, Y;
    DirectionKeys Keys;
} STICK_KEYS[] = {{0, 1, MOVE_KEYS}, {3, 4, ARROW_KEYS}};

StepRepeater s_Steps;
glm::ivec2 s_NavigationStep{0};
glm::vec2 s_LastMouse{0};
glm::vec2 s_MouseMovement{0};
float s_WheelTurn = 0;
bool s_IsGyroscopeOn = false;

bool IsStick(Key key)
{
    return std::ranges::any_of(STICK_KEYS, [key](const auto& stick) {
        const auto& [left, right, down, up] = stick.Keys;
        return key == left || key == right || key == down || key == up;
    });
}

bool IsKeyboardGamepad()
{
    return Input::StandsForPhone && !Input::IsBarePhone;
}

/// What a key itself does, not what stands for it. While a text is typed, the keyboard's keys do nothing.
bool Is(bool KeyState::*state, Key key)
{
    return InputState::Keys.Get(key).*state && !(IsOnKeyboard(key) && Keyboard::Current());
}

bool IsAlsoByStandIn(bool KeyState::*state, Key key)
{
    return Is(state, key) || Is(state, Input::StandInFor(key));
}

glm::vec2 Push(const DirectionKeys& keys)
{
    const auto isHeld = [](Key key) { return Is(&KeyState::IsHeld, key); };
    const glm::vec2 push(isHeld(keys.Right) - isHeld(keys.Left), isHeld(keys.Up) - isHeld(keys.Down));
    return push.x != 0 && push.y != 0 ? push * std::sqrt(0.5f) : push; // a stick goes no further along a diagonal
}

}

void Input::HoldMouse(bool isHeld)
{
    if (IsBarePhone || std::exchange(InputState::IsMouseHeld, isHeld) == isHeld)
        return;
    InputState::Fingers.End(InputState::MOUSE_FINGER, TouchPhase::Cancelled);
    InputState::Keys.Release(Key::MouseLeft);
    InputState::Keys.Release(Key::MouseRight);
}

bool Input::IsMouseHeld()
{
    return InputState::IsMouseHeld;
}

void Input::BeginFrame()
{
    InputState::Fingers.BeginFrame();
    InputState::Keys.BeginFrame();
    s_MouseMovement = InputState::Mouse - std::exchange(s_LastMouse, InputState::Mouse);
    s_WheelTurn = std::exchange(InputState::Wheel, 0);

    const glm::vec2 stick(Axis("Horizontal"), Axis("Vertical"));
    s_NavigationStep = s_Steps.Next(stick + Push(ARROW_KEYS) + Push(DIRECTION_PAD));
}

std::span<const Touch> Input::Touches()
{
    return InputState::Fingers.Touches;
}

bool Input::HasTouchScreen()
{
    return StandsForPhone && !IsMouseHeld();
}

glm::vec2 Input::MousePosition()
{
    return IsMouseHeld() ? Screen::Size / 2.0f : StandsForPhone ? glm::vec2(0) : InputState::Mouse;
}

float Input::WheelTurn()
{
    return s_WheelTurn;
}

bool Input::IsHeld(Key key)
{
    return IsAlsoByStandIn(&KeyState::IsHeld, key);
}

bool Input::WasPressed(Key key)
{
    return IsAlsoByStandIn(&KeyState::WasPressed, key);
}

bool Input::IsHeldOnGamepad(Key button)
{
    return Is(&KeyState::IsHeld, button);
}

Key Input::StandInFor(Key button)
{
    const auto number = static_cast<std::size_t>(button) - static_cast<std::size_t>(Key::JoystickButton0);
    return IsKeyboardGamepad() && number < std::size(BUTTON_KEYS) ? BUTTON_KEYS[number] : Key::None;
}

void Input::ForgetPresses()
{
    InputState::Keys.Forget([](Key key) { return !IsStick(key); });
    s_Steps.AwaitRest();
}

float Input::Axis(std::string_view name)
{
    if (name == "Mouse X" || name == "Mouse Y")
        return HasTouchScreen() ? 0 : s_MouseMovement[name == "Mouse Y"];

    const std::size_t number = InputState::AxisNumber(name);
    float value = InputState::Axes[number];
    if (IsKeyboardGamepad())
        for (const auto& [x, y, keys] : STICK_KEYS)
            if (number == x || number == y)
                value += Push(keys)[number == y];
    return std::clamp(value, -1.0f, 1.0f);
}

bool Input::HasAxis(std::string_view name)
{
    return InputState::FindAxis(name).has_value();
}

glm::ivec2 Input::NavigationStep()
{
    return s_NavigationStep;
}

bool Input::WasSubmitPressed()
{
    return Is(&KeyState::WasPressed, Key::Return) || Is(&KeyState::WasPressed, Key::JoystickButton0);
}

bool Input::WasCancelPressed()
{
    return Is(&KeyState::WasPressed, Key::Escape) || Is(&KeyState::WasPressed, Key::JoystickButton1);
}

std::vector<std::string> Input::Gamepads()
{
    auto names = InputState::Gamepads;
    if (IsKeyboardGamepad())
        names.insert(names.begin(), "Keyboard");
    return names;
}

void Input::EnableGyroscope(bool isEnabled)
{
    s_IsGyroscopeOn = isEnabled;
}

glm::vec3 Input::RotationRate()
{
    return s_IsGyroscopeOn ? InputState::RotationRate.value_or(glm::vec3(0)) : glm::vec3(0);
}
