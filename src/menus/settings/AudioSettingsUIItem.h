#pragma once

#include "ui/widgets/BaseUITab.h"

class SensitivitySliderUIItem;
class Toggle;

/// The settings for what is heard, and how loud.
class AudioSettingsUIItem : public BaseUITab
{
public:
    DESCRIBE_AFTER(BaseUITab, AudioSettingsUIItem, m_GlobalToggle, m_SFXToggle, m_SFXVolume, m_BGMToggle, m_BGMVolume,
                   OnGlobalToggle, OnSFXToggle, OnBGMToggle, OnAdjustSFXVolume, OnAdjustMusicVolume)

private:
    void OnEnable() override;

    void OnGlobalToggle(bool isOn);
    void OnSFXToggle(bool isOn);
    void OnBGMToggle(bool isOn);
    void OnAdjustSFXVolume(float volume);
    void OnAdjustMusicVolume(float volume);

    Ref<Toggle> m_GlobalToggle;
    Ref<Toggle> m_SFXToggle;
    Ref<SensitivitySliderUIItem> m_SFXVolume;
    Ref<Toggle> m_BGMToggle;
    Ref<SensitivitySliderUIItem> m_BGMVolume;
};
