#pragma once

#include "engine/base/Enumeration.h"

/// The keys and buttons that the game asks for. Stored bindings hold the names and the numbers of the gamepad's.
enum class Key
{
    None = 0,
    Backspace = 8,
    Tab = 9,
    Return = 13,
    Escape = 27,
    Space = 32,
    A = 97,
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
    Delete = 127,
    Up = 273,
    Down,
    Right,
    Left,
    Home = 278,
    End,
    LeftShift = 304,
    MouseLeft = 323,
    MouseRight,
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
ENUMERATION(Key, None, Backspace, Tab, Return, Escape, Space, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S,
            T, U, V, W, X, Y, Z, Delete, Up, Down, Right, Left, Home, End, LeftShift, MouseLeft, MouseRight,
            JoystickButton0, JoystickButton1, JoystickButton2, JoystickButton3, JoystickButton4, JoystickButton5,
            JoystickButton6, JoystickButton7, JoystickButton8, JoystickButton9, JoystickButton10, JoystickButton11,
            JoystickButton12, JoystickButton13, JoystickButton14, JoystickButton15, JoystickButton16, JoystickButton17,
            JoystickButton18, JoystickButton19)

/// Whether a key is one of the keyboard's, no button of a mouse or gamepad.
constexpr bool IsOnKeyboard(Key key)
{
    return key < Key::MouseLeft;
}
