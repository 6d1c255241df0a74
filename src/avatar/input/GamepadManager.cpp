#include "avatar/input/GamepadManager.h"

#include "avatar/input/InputWindow.h"
#include "avatar/input/PlayerAttention.h"
#include "core/settings/PlayerPrefsUtil.h"
#include "core/settings/Settings.h"
#include "core/util/Spatial.h"
#include "engine/gui/Gui.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentClass.h"

using enum GamepadButtonMapping;

/// The button of each action until the player chooses another.
static constexpr std::pair<GamepadButtonMapping, Key> DEFAULT_BUTTONS[] = {
    {Shoot, Key::JoystickButton5},        {Reload, Key::JoystickButton0},      {Kit, Key::JoystickButton4},
    {SwitchWeapon, Key::JoystickButton2}, {ToggleMelee, Key::JoystickButton1}, {ScopeToggle, Key::JoystickButton11},
    {Use, Key::JoystickButton9},          {Pause, Key::JoystickButton7},       {Scoreboard, Key::JoystickButton12}};

static const std::string LOOK_SENSITIVITY_KEY = "gamepad_look_sensitivity";
static const std::string MOVE_SENSITIVITY_KEY = "gamepad_move_sensitivity";
static const std::string INVERT_LOOK_KEY = "gamepade_invert_look";

static constexpr float DEAD_ZONE_LOW = 0.001f;
static constexpr float MAX_MOVE_SPEED = 10;
static constexpr int AXIS_COUNT = 29;

static std::string KeyOf(GamepadButtonMapping action)
{
    return Format("Gamepad{0}", static_cast<int>(action));
}

static glm::vec2 MoveStick()
{
    return {Input::Axis("Horizontal"), Input::Axis("Vertical")};
}

static glm::vec2 LookStick()
{
    return {Input::Axis("LookHorizontal"), Input::Axis("LookVertical")};
}

void GamepadManager::OnCreate()
{
    MonoSingleton::OnCreate();
    m_LookSensitivity = PlayerPrefsUtil::GetFloat(LOOK_SENSITIVITY_KEY, m_LookSensitivity);
    m_MoveSensitivity = PlayerPrefsUtil::GetFloat(MOVE_SENSITIVITY_KEY, m_MoveSensitivity);
    m_InvertLook = PlayerPrefsUtil::GetBool(INVERT_LOOK_KEY, m_InvertLook);
    for (const auto& [action, button] : DEFAULT_BUTTONS)
    {
        m_Bindings[action].Button = button;
        LoadButton(action);
    }
}

bool GamepadManager::HasGamepadConnected()
{
    return !Input::Gamepads().empty();
}

glm::vec2 GamepadManager::GetMove() const
{
    const InputSettings& settings = *Settings::Input();
    const float sensitivity =
        Spatial::Lerp(settings.GamepadMoveMinSensitivity, settings.GamepadMoveMaxSensitivity, m_MoveSensitivity);
    return glm::clamp(ApplyRadialDeadZone(MoveStick(), DEAD_ZONE_LOW) * sensitivity, -MAX_MOVE_SPEED, MAX_MOVE_SPEED);
}

glm::vec2 GamepadManager::GetLook() const
{
    const InputSettings& settings = *Settings::Input();
    const glm::vec2 stick = ApplyRadialDeadZone(LookStick(), DEAD_ZONE_LOW);
    return stick * glm::abs(stick) * glm::vec2(1, m_InvertLook ? -1 : 1) *
           Spatial::Lerp(settings.GamepadLookMinSensitivity, settings.GamepadLookMaxSensitivity, m_LookSensitivity);
}

glm::vec2 GamepadManager::ApplyRadialDeadZone(glm::vec2 stick, float deadZoneLow)
{
    const float push = glm::length(stick);
    return push > deadZoneLow ? stick / push * (push - deadZoneLow) / (1 - deadZoneLow) : glm::vec2(0);
}

bool GamepadManager::IsPressed(GamepadButtonMapping action) const
{
    const bool canResume = action == Pause && PlayerAttention::Current() == Attention::PausePanel;
    if (!PlayerAttention::IsOnMatch() && !canResume)
        return false;
    if (action == Pause && Input::IsHeld(Key::Escape)) // also a phone's back key, whatever the buttons do
        return true;
    const Binding& binding = m_Bindings.at(action);
    return binding.Axis.empty() ? Input::IsHeld(binding.Button) : Input::Axis(binding.Axis) != 0;
}

std::string GamepadManager::GetButtonName(GamepadButtonMapping action) const
{
    if (!m_Bindings.contains(action))
    {
        Log::Warning(Format("Missing getter for button {0}", action));
        return {};
    }
    const Binding& binding = m_Bindings.at(action);
    return binding.Axis.empty() ? EnumName(binding.Button) : binding.Axis;
}

std::string GamepadManager::GetAxisName(GamepadButtonMapping action) const
{
    return m_Bindings.contains(action) ? m_Bindings.at(action).Axis : "";
}

std::string GamepadManager::GetKeyName(GamepadButtonMapping action) const
{
    const Binding& binding = m_Bindings.at(action);
    const Key key = binding.Axis.empty() ? Input::StandInFor(binding.Button) : Key::None;
    return key == Key::None ? "" : EnumName(key);
}

void GamepadManager::SetButton(GamepadButtonMapping action, Key button, bool switchCheck)
{
    SetButton(action, EnumName(button), switchCheck);
}

void GamepadManager::SetButton(GamepadButtonMapping action, const std::string& axisName, bool switchCheck)
{
    if (switchCheck)
        SwitchUsedKeys(action, axisName);
    Bind(action, axisName);
    SaveButton(action);
}

void GamepadManager::SwitchUsedKeys(GamepadButtonMapping action, const std::string& buttonName)
{
    for (const auto& [other, binding] : m_Bindings)
        if (other != action && GetButtonName(other) == buttonName)
            return SetButton(other, GetButtonName(action), false);
}

void GamepadManager::Bind(GamepadButtonMapping action, const std::string& name)
{
    Binding& binding = m_Bindings.at(action);
    const auto button = EnumValue<Key>(name);
    binding = {button.value_or(binding.Button), !button && Input::HasAxis(name) ? name : ""};
}

void GamepadManager::SaveButton(GamepadButtonMapping action) const
{
    PlayerPrefsUtil::SetString(KeyOf(action), GetButtonName(action));
}

void GamepadManager::LoadButton(GamepadButtonMapping action)
{
    const std::string name = PlayerPrefsUtil::GetString(KeyOf(action));
    Bind(action, name);
    if (m_IsDebugMode)
        Log::Warning(
            Format("Key: {0}, Code: {1}/{2}", action, name, EnumValue<Key>(name).value_or(Key::JoystickButton0)));
}

void GamepadManager::SetLookSensitivity(float sensitivity)
{
    PlayerPrefsUtil::SetFloat(LOOK_SENSITIVITY_KEY, m_LookSensitivity = sensitivity);
}

void GamepadManager::SetMoveSensitivity(float sensitivity)
{
    PlayerPrefsUtil::SetFloat(MOVE_SENSITIVITY_KEY, m_MoveSensitivity = sensitivity);
}

void GamepadManager::SetInvertLook(bool isInverted)
{
    PlayerPrefsUtil::SetBool(INVERT_LOOK_KEY, m_InvertLook = isInverted);
}

void GamepadManager::StartListening()
{
    for (int number = 0; number < AXIS_COUNT; ++number)
    {
        const std::string name = Format("Axis{0}", number);
        m_InitialValues[name] = Input::Axis(name);
    }
}

bool GamepadManager::HasChanged(const std::string& axisName) const
{
    return Input::Axis(axisName) != m_InitialValues.at(axisName);
}

void GamepadManager::OnGUI()
{
    MonoSingleton::OnGUI();
    if (!m_IsDebugMode)
        return;
    if (m_InitialValues.empty())
        StartListening();
    const auto window = InputWindow::Open();
    Gui::Label("Move raw: " + InputWindow::ToText(MoveStick()));
    Gui::Label("Move: " + InputWindow::ToText(ApplyRadialDeadZone(MoveStick(), DEAD_ZONE_LOW)));
    Gui::Label("Look raw: " + InputWindow::ToText(LookStick()));
    Gui::Label("Look: " + InputWindow::ToText(ApplyRadialDeadZone(LookStick(), DEAD_ZONE_LOW)));
    Gui::Label({});
    for (const auto& [name, initial] : m_InitialValues)
        if (HasChanged(name))
            Gui::Label(Format("{0}: {1} [{2}]", name, Input::Axis(name), initial));
}

COMPONENT(GamepadManager)
