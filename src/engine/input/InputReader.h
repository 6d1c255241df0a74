#pragma once

#include "engine/input/GamepadReader.h"

union SDL_Event;
struct _SDL_Sensor;

/// Reads the window's events, the gamepads and the gyroscope, and tells the game when it loses the focus or the screen.
class InputReader
{
public:
    InputReader();
    ~InputReader();
    InputReader(const InputReader&) = delete;
    InputReader& operator=(const InputReader&) = delete;

    /// Reads all that is new and begins the frame's input with it.
    void Read();

private:
    /// Has the system turn keys into text only while one is typed.
    void SwitchTyping();

    void Read(const SDL_Event& event);
    void ReadWindow(const SDL_Event& event);
    void ReadRotation() const;

    GamepadReader m_Gamepads;
    _SDL_Sensor* m_Gyroscope = nullptr;
    bool m_HasFocus = true;
    bool m_HoldsMouse = false;
    bool m_IsTyping = false;
};
