#include "menus/settings/GamepadSettingsUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "menus/settings/SensitivitySliderUIItem.h"

static constexpr float SECONDS_TO_LET_GO = 0.5f; ///< of the button that has chosen the action
static constexpr float LEAST_MOVE = 0.5f;        ///< of an axis; sticks tremble by themselves
static constexpr int NUMBERED_AXES = 29;

static std::vector<std::string> AxisNames()
{
    std::vector<std::string> names{"Horizontal", "Vertical", "LookVertical", "LookHorizontal"};
    for (int number = 0; number < NUMBERED_AXES; ++number)
        names.push_back(Format("Axis{0}", number));
    return names;
}

void GamepadSettingsUIItem::OnEnable()
{
    BaseUITab::OnEnable();
    LoadButtons();

    const auto gamepad = GamepadManager::Instance();
    m_MoveSensitivity->SetValue(gamepad->GetMoveSensitivity());
    m_LookSensitivity->SetValue(gamepad->GetLookSensitivity());
    m_InvertLook->SetOn(gamepad->GetInvertLook());
}

void GamepadSettingsUIItem::OnDisable()
{
    BaseUITab::OnDisable();
    StopListening();
}

void GamepadSettingsUIItem::LoadButtons()
{
    for (const auto& [action, label] : m_Buttons)
        label->SetText(GamepadManager::Instance()->GetButtonName(action));
}

void GamepadSettingsUIItem::OnActionPress(GamepadButtonMapping action)
{
    m_CurrentButtonMap = action;
    m_Buttons.at(action)->SetText(LocalisationManager::Get("window.settings.gamepad.press_button"));
    if (!std::exchange(GamepadManager::IsBinding, true)) // or the button that leads back could never be bound
        StartTask(StartListening());
}

Task GamepadSettingsUIItem::StartListening()
{
    Axes initialValues;
    for (const auto& name : AxisNames())
        initialValues.emplace_back(name, Input::Axis(name));

    co_await Seconds(SECONDS_TO_LET_GO);
    while (!BindMovedAxis(initialValues) && !BindHeldButton())
        co_await EndOfFrame();

    StopListening();
    LoadButtons();
}

void GamepadSettingsUIItem::StopListening()
{
    GamepadManager::IsBinding = false;
}

bool GamepadSettingsUIItem::BindMovedAxis(const Axes& initialValues) const
{
    for (const auto& [name, initial] : initialValues)
        if (std::abs(Input::Axis(name) - initial) >= LEAST_MOVE)
        {
            GamepadManager::Instance()->SetButton(m_CurrentButtonMap, name, true);
            return true;
        }
    return false;
}

bool GamepadSettingsUIItem::BindHeldButton() const
{
    for (int code = static_cast<int>(Key::JoystickButton0); code <= static_cast<int>(Key::JoystickButton19); ++code)
        if (const auto button = static_cast<Key>(code); Input::IsHeld(button))
        {
            GamepadManager::Instance()->SetButton(m_CurrentButtonMap, button, true);
            return true;
        }
    return false;
}

void GamepadSettingsUIItem::OnLookSliderValueChange(float value)
{
    GamepadManager::Instance()->SetLookSensitivity(value);
}

void GamepadSettingsUIItem::OnMoveSliderValueChange(float value)
{
    GamepadManager::Instance()->SetMoveSensitivity(value);
}

void GamepadSettingsUIItem::OnInvertLookValueChange(bool isOn)
{
    GamepadManager::Instance()->SetInvertLook(isOn);
}

COMPONENT(GamepadSettingsUIItem)
