#pragma once

#include "ui/widgets/BaseUITab.h"

class SensitivitySliderUIItem;
class Toggle;

/// The settings for looking and aiming by touch.
class ControlSettingsUIItem : public BaseUITab
{
public:
    DESCRIBE_AFTER(BaseUITab, ControlSettingsUIItem, m_SensitivitySlider, m_AimPrecisionSlider, m_AimAccelerationSlider,
                   m_ScopeSensitivitySlider, m_3dTouchSensitivity, m_TapToShootToggle, m_3dTouchToggle, m_CustomHUDHint,
                   OnSensitivitySliderValueChange, OnChangeAimPrecision, OnChangeAimAcceleration,
                   OnChangeScopeSensitivity, ToggleTapToShoot, TogglePressureTouchToggle, OnPressureTouchSensitivity)

private:
    void OnEnable() override;

    void OnSensitivitySliderValueChange(float value);
    void OnChangeAimPrecision(float value);
    void OnChangeAimAcceleration(float value);
    void OnChangeScopeSensitivity(float value);
    void ToggleTapToShoot(bool isOn);
    void TogglePressureTouchToggle(bool isOn);
    void OnPressureTouchSensitivity(float percent);

    Ref<SensitivitySliderUIItem> m_SensitivitySlider;
    Ref<SensitivitySliderUIItem> m_AimPrecisionSlider;
    Ref<SensitivitySliderUIItem> m_AimAccelerationSlider;
    Ref<SensitivitySliderUIItem> m_ScopeSensitivitySlider;
    Ref<SensitivitySliderUIItem> m_3dTouchSensitivity;
    Ref<Toggle> m_TapToShootToggle;
    Ref<Toggle> m_3dTouchToggle;
    Ref<SceneObject> m_CustomHUDHint; ///< tells in the menus where the HUD is laid out
};
