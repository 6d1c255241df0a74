#include "menus/settings/AudioSettingsUIItem.h"

#include "core/sound/AudioManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Toggle.h"
#include "menus/settings/SensitivitySliderUIItem.h"

void AudioSettingsUIItem::OnEnable()
{
    BaseUITab::OnEnable();
    const auto audio = AudioManager::Instance();
    m_GlobalToggle->SetOn(audio->IsEnabled());
    m_SFXToggle->SetOn(audio->IsSFXEnabled());
    m_BGMToggle->SetOn(audio->IsBGMEnabled());
    m_SFXVolume->SetValue(audio->GetSFXVolume());
    m_BGMVolume->SetValue(audio->GetBGMVolume());
}

void AudioSettingsUIItem::OnGlobalToggle(bool isOn)
{
    AudioManager::Instance()->EnableAudio(isOn);
}

void AudioSettingsUIItem::OnSFXToggle(bool isOn)
{
    AudioManager::Instance()->EnableSFX(isOn);
}

void AudioSettingsUIItem::OnBGMToggle(bool isOn)
{
    AudioManager::Instance()->EnableMusic(isOn);
}

void AudioSettingsUIItem::OnAdjustSFXVolume(float volume)
{
    AudioManager::Instance()->SetSFXVolume(volume);
}

void AudioSettingsUIItem::OnAdjustMusicVolume(float volume)
{
    AudioManager::Instance()->SetBGMVolume(volume);
}

COMPONENT(AudioSettingsUIItem)
