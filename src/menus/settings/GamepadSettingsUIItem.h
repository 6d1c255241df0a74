#pragma once

#include "avatar/input/GamepadManager.h"
#include "ui/widgets/BaseUITab.h"

class Label;
class SensitivitySliderUIItem;
class Toggle;

/// The settings of the gamepad. To bind an action, the player chooses it and then presses or moves what is to do it.
class GamepadSettingsUIItem : public BaseUITab
{
public:
    DESCRIBE_AFTER(BaseUITab, GamepadSettingsUIItem, m_Buttons, m_LookSensitivity, m_MoveSensitivity, m_InvertLook,
                   OnActionPress, OnLookSliderValueChange, OnMoveSliderValueChange, OnInvertLookValueChange)

private:
    /// Where the axes stand, by their names.
    using Axes = std::vector<std::pair<std::string, float>>;

    void OnEnable() override;
    void OnDisable() override;

    /// Shows what each action is bound to.
    void LoadButtons();

    void OnActionPress(GamepadButtonMapping action);
    Task StartListening();
    void StopListening();

    /// Bind the chosen action to the first axis that has left its place, or to the first button that is held; false
    /// when there is none.
    bool BindMovedAxis(const Axes& initialValues) const;
    bool BindHeldButton() const;

    void OnLookSliderValueChange(float value);
    void OnMoveSliderValueChange(float value);
    void OnInvertLookValueChange(bool isOn);

    std::map<GamepadButtonMapping, Ref<Label>> m_Buttons;
    Ref<SensitivitySliderUIItem> m_LookSensitivity;
    Ref<SensitivitySliderUIItem> m_MoveSensitivity;
    Ref<Toggle> m_InvertLook;

    GamepadButtonMapping m_CurrentButtonMap{};
};
