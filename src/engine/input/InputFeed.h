#pragma once

#include "engine/input/Key.h"

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// Puts what the player does into the next frame: for the window's events, and for tests, which make them up:
///
///   Frame::Add(FrameStep::Input, Input::BeginFrame);
///   InputFeed::PressFinger({640, 360});
///
/// What comes and goes between two frames is there for one.
class InputFeed
{
public:
    /// A finger comes down, slides or leaves the screen. A number of the caller's tells several fingers apart.
    static void PressFinger(glm::vec2 position, int64_t finger = 0, float pressure = 1);
    static void DragFinger(glm::vec2 position, int64_t finger = 0, float pressure = 1);
    static void ReleaseFinger(int64_t finger = 0);

    /// A key or button goes down or comes up. One that is pressed again without coming up repeats itself.
    static void PressKey(Key key);
    static void ReleaseKey(Key key);

    /// A text is typed or pasted.
    static void Type(std::string_view text);

    /// The mouse moves: to a place, or so far to the right and up. Its buttons are keys.
    static void MoveMouse(glm::vec2 position);
    static void MoveMouseBy(glm::vec2 pixels);

    /// Its wheel turns by so many notches, away from the player.
    static void TurnWheel(float notches);

    /// An axis of the gamepad moves to a value from -1 to 1 and stays there. The names are those of Input::Axis.
    static void MoveAxis(std::string_view name, float value);

    /// Which gamepads there are, beside the keyboard that stands for one.
    static void SetGamepads(std::vector<std::string> names);

    /// How fast the device turns, in radians a second; none without a gyroscope.
    static void SetRotationRate(std::optional<glm::vec3> rate);

    /// The system takes all fingers and keys away.
    static void CancelAll();
};
