#pragma once

#include <glm/vec3.hpp>
#include <optional>
#include <vector>

struct _SDL_GameController;

/// Reads all gamepads as if they were one.
class GamepadReader
{
public:
    /// A gamepad was plugged in, as the system's device of this index, or pulled out.
    void Add(int device);
    void Remove(int gamepad);

    /// A button by the library's number went down or came up.
    static void SetButton(int button, bool isDown);

    /// Reads where the sticks and triggers are.
    void ReadAxes();

    /// How fast the first one with a gyroscope turns.
    std::optional<glm::vec3> RotationRate() const;

private:
    void TellNames() const;

    std::vector<_SDL_GameController*> m_Gamepads;
    bool m_HadGamepads = false; ///< when the axes were last read
};
