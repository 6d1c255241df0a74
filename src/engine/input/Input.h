#pragma once

#include "engine/input/Key.h"
#include "engine/input/Touch.h"

#include <glm/vec3.hpp>
#include <span>
#include <string>
#include <string_view>
#include <vector>

/// What the player's fingers, keys and gamepads do in this frame.
class Input
{
public:
    /// Whether a desktop stands for a phone: the mouse is a finger, and the keyboard a gamepad.
    static inline bool StandsForPhone = true;

    /// Whether that phone is a bare one: it has no gamepad, and the mouse is never held.
    static inline bool IsBarePhone = false;

    /// Has the window hold the mouse, or let it go. While it is held it is a mouse that rests in the middle of the
    /// screen, and there is no touch screen.
    static void HoldMouse(bool isHeld);
    static bool IsMouseHeld();

    /// Takes over what was fed since the last frame; every frame's first work.
    static void BeginFrame();

    /// The fingers on the screen, and those that left it in this frame, in the order in which they came.
    static std::span<const Touch> Touches();
    static bool HasTouchScreen();

    /// The mouse in pixels from the lower left corner; zero where it is a finger.
    static glm::vec2 MousePosition();

    /// By how many notches the mouse's wheel turned in this frame, away from the player.
    static float WheelTurn();

    /// Whether a key or button is down, and whether it went down in this frame.
    static bool IsHeld(Key key);
    static bool WasPressed(Key key);

    /// Whether a button is down on a gamepad, not on the keyboard that stands for one.
    static bool IsHeldOnGamepad(Key button);

    /// The key that stands for a gamepad's button; none where the keyboard is no gamepad.
    static Key StandInFor(Key button);

    /// Lets the keys and buttons that are down count as up until they are pressed anew. A stick, or a key that stands
    /// for one, still moves whom it moves, but takes no steps through a menu before it has come to rest.
    static void ForgetPresses();

    /// How far an axis is moved, from -1 to 1, up and right being positive: `Horizontal`, `Vertical`, `LookHorizontal`,
    /// `LookVertical`, or `Axis0` to `Axis28` of the gamepad. `Mouse X` and `Mouse Y` are the pixels that the mouse
    /// moved. An unknown name is an error.
    static float Axis(std::string_view name);

    /// Whether the gamepad has an axis of this name.
    static bool HasAxis(std::string_view name);

    /// For menus: the step to the next control, (1, 0) to the right or (0, 1) up, again and again while a direction is
    /// held; and whether the player chose the current control, or went back, in this frame.
    static glm::ivec2 NavigationStep();
    static bool WasSubmitPressed();
    static bool WasCancelPressed();

    /// The names of the gamepads that are there.
    static std::vector<std::string> Gamepads();

    /// The gyroscope: whether it is on, and how fast the device turns, in radians a second.
    static void EnableGyroscope(bool isEnabled);
    static glm::vec3 RotationRate();
};
