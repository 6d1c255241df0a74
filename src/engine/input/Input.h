#pragma once

#include "engine/input/Key.h"
#include "engine/input/Touch.h"

#include <glm/vec3.hpp>
#include <span>
#include <string>
#include <string_view>
#include <vector>

/// What the player's fingers, keys and gamepads do in this frame. On a desktop that stands for a phone, the mouse is a
/// finger and the keyboard a gamepad.
class Input
{
public:
    /// The fingers on the screen, and those that left it in this frame, in the order in which they came.
    static std::span<const Touch> Touches();
    static bool HasTouchScreen();

    /// The mouse in pixels from the lower left corner; still and unpressed where it is a finger.
    static glm::vec2 MousePosition();

    /// Whether a key or button is down, went down or came up in this frame.
    static bool IsHeld(Key key);
    static bool WasPressed(Key key);
    static bool WasReleased(Key key);

    /// How far an axis is moved, from -1 to 1: `Horizontal`, `Vertical`, `LookHorizontal`, `LookVertical`, `Mouse X`,
    /// `Mouse Y`, or `Axis0` to `Axis28` of the gamepad. An unknown name is an error.
    static float Axis(std::string_view name);

    /// The names of the gamepads that are there.
    static std::vector<std::string> Gamepads();

    /// The gyroscope: whether there is one, whether it is on, and how fast the device turns, in radians a second.
    static bool HasGyroscope();
    static void EnableGyroscope(bool isEnabled);
    static glm::vec3 RotationRate();
};
