#include "engine/input/GamepadReader.h"

#include "engine/input/InputFeed.h"

#include <SDL.h>
#include <cmath>

static constexpr float DEAD_ZONE = 0.15; ///< how far a stick may rest from its centre

/// The library's buttons in the order of the game's numbers.
static constexpr int BUTTONS[] = {SDL_CONTROLLER_BUTTON_A,
                                  SDL_CONTROLLER_BUTTON_B,
                                  SDL_CONTROLLER_BUTTON_X,
                                  SDL_CONTROLLER_BUTTON_Y,
                                  SDL_CONTROLLER_BUTTON_LEFTSHOULDER,
                                  SDL_CONTROLLER_BUTTON_RIGHTSHOULDER,
                                  SDL_CONTROLLER_BUTTON_BACK,
                                  SDL_CONTROLLER_BUTTON_START,
                                  SDL_CONTROLLER_BUTTON_GUIDE,
                                  SDL_CONTROLLER_BUTTON_LEFTSTICK,
                                  SDL_CONTROLLER_BUTTON_RIGHTSTICK,
                                  SDL_CONTROLLER_BUTTON_DPAD_LEFT,
                                  SDL_CONTROLLER_BUTTON_DPAD_RIGHT,
                                  SDL_CONTROLLER_BUTTON_DPAD_UP,
                                  SDL_CONTROLLER_BUTTON_DPAD_DOWN,
                                  SDL_CONTROLLER_BUTTON_MISC1,
                                  SDL_CONTROLLER_BUTTON_PADDLE1,
                                  SDL_CONTROLLER_BUTTON_PADDLE2,
                                  SDL_CONTROLLER_BUTTON_PADDLE3,
                                  SDL_CONTROLLER_BUTTON_PADDLE4};

static constexpr struct
{
    SDL_GameControllerAxis Axis;
    std::string_view Name;
    int Sign;
} AXES[] = {
    {SDL_CONTROLLER_AXIS_LEFTX, "Horizontal", 1},      {SDL_CONTROLLER_AXIS_LEFTY, "Vertical", -1},
    {SDL_CONTROLLER_AXIS_RIGHTX, "LookHorizontal", 1}, {SDL_CONTROLLER_AXIS_RIGHTY, "LookVertical", -1},
    {SDL_CONTROLLER_AXIS_TRIGGERLEFT, "Axis2", 1},     {SDL_CONTROLLER_AXIS_TRIGGERRIGHT, "Axis5", 1},
};

static float WithoutDeadZone(float value)
{
    const float size = std::min(std::abs(value), 1.0f);
    return size < DEAD_ZONE ? 0 : std::copysign((size - DEAD_ZONE) / (1 - DEAD_ZONE), value);
}

void GamepadReader::Add(int device)
{
    SDL_GameController* const gamepad = SDL_GameControllerOpen(device);
    if (!gamepad)
        return;
    SDL_GameControllerSetSensorEnabled(gamepad, SDL_SENSOR_GYRO, SDL_TRUE);
    m_Gamepads.push_back(gamepad);
    TellNames();
}

void GamepadReader::Remove(int gamepad)
{
    SDL_GameController* const removed = SDL_GameControllerFromInstanceID(gamepad);
    std::erase(m_Gamepads, removed);
    SDL_GameControllerClose(removed);
    TellNames();
}

void GamepadReader::TellNames() const
{
    std::vector<std::string> names;
    for (auto* const gamepad : m_Gamepads)
    {
        const char* const name = SDL_GameControllerName(gamepad);
        names.push_back(name ? name : "Gamepad");
    }
    InputFeed::SetGamepads(std::move(names));
}

void GamepadReader::SetButton(int button, bool isDown)
{
    const auto* const found = std::ranges::find(BUTTONS, button);
    if (found == std::end(BUTTONS))
        return;
    const auto key = static_cast<Key>(static_cast<int>(Key::JoystickButton0) + (found - BUTTONS));
    isDown ? InputFeed::PressKey(key) : InputFeed::ReleaseKey(key);
}

void GamepadReader::ReadAxes()
{
    if (!std::exchange(m_HadGamepads, !m_Gamepads.empty()) && m_Gamepads.empty())
        return; // the sticks were let go when the last one went
    for (const auto& [axis, name, sign] : AXES)
    {
        float value = 0;
        for (auto* const gamepad : m_Gamepads)
            value += WithoutDeadZone(SDL_GameControllerGetAxis(gamepad, axis) / 32767.0f);
        InputFeed::MoveAxis(name, value * sign);
    }
}

std::optional<glm::vec3> GamepadReader::RotationRate() const
{
    for (auto* const gamepad : m_Gamepads)
    {
        glm::vec3 rate;
        if (SDL_GameControllerIsSensorEnabled(gamepad, SDL_SENSOR_GYRO) &&
            SDL_GameControllerGetSensorData(gamepad, SDL_SENSOR_GYRO, &rate.x, 3) == 0)
            return rate;
    }
    return std::nullopt;
}
