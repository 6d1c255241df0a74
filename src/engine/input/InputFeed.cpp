#include "engine/input/InputFeed.h"

#include "engine/input/Input.h"
#include "engine/input/InputState.h"
#include "engine/input/Keyboard.h"

void InputFeed::PressFinger(glm::vec2 position, int64_t finger, float pressure)
{
    InputState::Fingers.Press(finger, position, pressure);
}

void InputFeed::DragFinger(glm::vec2 position, int64_t finger, float pressure)
{
    InputState::Fingers.Drag(finger, position, pressure);
}

void InputFeed::ReleaseFinger(int64_t finger)
{
    InputState::Fingers.End(finger, TouchPhase::Ended);
}

void InputFeed::PressKey(Key key)
{
    const bool isMouse = key == Key::MouseLeft || key == Key::MouseRight;
    if (isMouse && Input::HasTouchScreen())
    {
        if (key == Key::MouseLeft)
            PressFinger(InputState::Mouse, InputState::MOUSE_FINGER);
        return;
    }

    // A key that is still held from before the keyboard opened, such as the one that opened it, doesn't type.
    const auto keyboard = Keyboard::Current();
    const bool types = keyboard && IsOnKeyboard(key) && !InputState::Keys.Get(key).IsHeld;
    if (types)
        keyboard->Press(key);
    InputState::Keys.Press(key, types);
}

void InputFeed::ReleaseKey(Key key)
{
    if (key == Key::MouseLeft)
        ReleaseFinger(InputState::MOUSE_FINGER);
    InputState::Keys.Release(key);
}

void InputFeed::Type(std::string_view text)
{
    if (const auto keyboard = Keyboard::Current())
        keyboard->Type(text);
}

void InputFeed::MoveMouse(glm::vec2 position)
{
    InputState::Mouse = position;
    DragFinger(position, InputState::MOUSE_FINGER);
}

void InputFeed::MoveMouseBy(glm::vec2 pixels)
{
    MoveMouse(InputState::Mouse + pixels);
}

void InputFeed::TurnWheel(float notches)
{
    InputState::Wheel += notches;
}

void InputFeed::MoveAxis(std::string_view name, float value)
{
    InputState::Axes[InputState::AxisNumber(name)] = value;
}

void InputFeed::SetGamepads(std::vector<std::string> names)
{
    InputState::Gamepads = std::move(names);
}

void InputFeed::SetRotationRate(std::optional<glm::vec3> rate)
{
    InputState::RotationRate = rate;
}

void InputFeed::CancelAll()
{
    InputState::Fingers.CancelAll();
    InputState::Keys.ReleaseAll();
}
