#include "menus/settings/ControlSettingsUIItem.h"

#include "avatar/input/InputManager.h"
#include "avatar/input/TouchManager.h"
#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Toggle.h"
#include "menus/settings/SensitivitySliderUIItem.h"

static constexpr float PERCENT = 100;

void ControlSettingsUIItem::OnEnable()
{
    BaseUITab::OnEnable();
    const auto input = InputManager::Instance();
    m_SensitivitySlider->SetValue(TouchManager::Instance()->GetUserLookSensitivity());
    m_AimPrecisionSlider->SetValue(1 - input->PrecisionSensitivity());
    m_AimAccelerationSlider->SetValue(input->PrecisionAccelerationAmount());
    m_ScopeSensitivitySlider->SetValue(input->ScopeSensitivity());
    m_TapToShootToggle->SetOn(input->TapToShoot());
    m_3dTouchToggle->SetOn(input->PressureTouchToggle());
    m_3dTouchSensitivity->SetValue(input->PressureTouchSensitivity() * PERCENT);
    m_CustomHUDHint->SetActive(GameManager::IsMenu());
}

void ControlSettingsUIItem::OnSensitivitySliderValueChange(float value)
{
    TouchManager::Instance()->SetUserLookSensitivity(value);
}

void ControlSettingsUIItem::OnChangeAimPrecision(float value)
{
    InputManager::Instance()->SetPrecisionSensitivity(1 - value);
}

void ControlSettingsUIItem::OnChangeAimAcceleration(float value)
{
    InputManager::Instance()->SetAimAccelerationAmount(value);
}

void ControlSettingsUIItem::OnChangeScopeSensitivity(float value)
{
    InputManager::Instance()->SetScopeSensitivity(value);
}

void ControlSettingsUIItem::ToggleTapToShoot(bool isOn)
{
    InputManager::Instance()->SetTapToShootEnabled(isOn);
}

void ControlSettingsUIItem::TogglePressureTouchToggle(bool isOn)
{
    InputManager::Instance()->SetPressureTouchToggle(isOn);
}

void ControlSettingsUIItem::OnPressureTouchSensitivity(float percent)
{
    InputManager::Instance()->SetPressureTouchSensitivity(percent / PERCENT);
}

COMPONENT(ControlSettingsUIItem)
