#pragma once

#include "engine/base/Enumeration.h"

/// The keys and buttons that the game asks for. Stored bindings hold the names and the numbers of the gamepad's.
enum class Key
{
    None = 0,
    Return = 13,
    Escape = 27,
    Space = 32,
    N = 110,
    MouseLeft = 323,
    MouseRight = 324,
    JoystickButton0 = 330,
    JoystickButton1,
    JoystickButton2,
    JoystickButton3,
    JoystickButton4,
    JoystickButton5,
    JoystickButton6,
    JoystickButton7,
    JoystickButton8,
    JoystickButton9,
    JoystickButton10,
    JoystickButton11,
    JoystickButton12,
    JoystickButton13,
    JoystickButton14,
    JoystickButton15,
    JoystickButton16,
    JoystickButton17,
    JoystickButton18,
    JoystickButton19
};
ENUMERATION(Key, None, Return, Escape, Space, N, MouseLeft, MouseRight, JoystickButton0, JoystickButton1,
            JoystickButton2, JoystickButton3, JoystickButton4, JoystickButton5, JoystickButton6, JoystickButton7,
            JoystickButton8, JoystickButton9, JoystickButton10, JoystickButton11, JoystickButton12, JoystickButton13,
            JoystickButton14, JoystickButton15, JoystickButton16, JoystickButton17, JoystickButton18, JoystickButton19)
