#include "core/sound/AudioManager.h"

#include "core/pools/ObjectPoolManager.h"
#include "core/settings/PlayerPrefsUtil.h"
#include "engine/base/Random.h"
#include "engine/scene/ComponentClass.h"

static constexpr auto AUDIO_ENABLED = "AudioEnabled";
static constexpr auto SFX_ENABLED = "SFXEnabled";
static constexpr auto MUSIC_ENABLED = "MusicEnabled";
static constexpr auto SFX_VOLUME = "SFXVolume";
static constexpr auto BGM_VOLUME = "BGMVolume";

void AudioManager::OnCreate()
{
    MonoSingleton::OnCreate();
    m_SFXVolume = PlayerPrefsUtil::GetFloat(SFX_VOLUME, m_SFXVolume);
    m_BGMVolume = PlayerPrefsUtil::GetFloat(BGM_VOLUME, m_BGMVolume);
    m_BGMAudioSource = Object().Add<AudioSource>();
    m_SFXAudioSource = Object().Add<AudioSource>();
    m_BGMAudioSource->Volume = m_BGMVolume;
    m_SFXAudioSource->Volume = m_SFXVolume;

    m_IsEnabled = PlayerPrefsUtil::GetBool(AUDIO_ENABLED, m_IsEnabled);
    EnableSFX(PlayerPrefsUtil::GetBool(SFX_ENABLED, m_IsSFXEnabled));
    EnableMusic(PlayerPrefsUtil::GetBool(MUSIC_ENABLED, m_IsBGMEnabled));
}

void AudioManager::EnableAudio(bool isEnabled)
{
    m_IsEnabled = isEnabled;
    PlayerPrefsUtil::SetBool(AUDIO_ENABLED, isEnabled);
    EnableMusic(m_IsBGMEnabled);
}

void AudioManager::EnableSFX(bool isEnabled)
{
    m_IsSFXEnabled = isEnabled;
    PlayerPrefsUtil::SetBool(SFX_ENABLED, isEnabled);
}

void AudioManager::EnableMusic(bool isEnabled)
{
    m_IsBGMEnabled = isEnabled;
    PlayerPrefsUtil::SetBool(MUSIC_ENABLED, isEnabled);
    if (!m_IsEnabled || !isEnabled)
        m_BGMAudioSource->Stop();
    else if (!m_BGMAudioSource->IsPlaying())
        m_BGMAudioSource->Play();
}

void AudioManager::SetSFXVolume(float volume)
{
    m_SFXVolume = m_SFXAudioSource->Volume = volume;
    PlayerPrefsUtil::SetFloat(SFX_VOLUME, volume);
}

void AudioManager::SetBGMVolume(float volume)
{
    m_BGMVolume = m_BGMAudioSource->Volume = volume;
    PlayerPrefsUtil::SetFloat(BGM_VOLUME, volume);
}

void AudioManager::PlaySFX(const Clip& clip, const Ref<AudioSource>& source)
{
    if (PlaysSFX() && clip && source)
        source->PlayOnce(clip, m_SFXVolume);
}

void AudioManager::PlaySFX(const Clip& clip, const glm::vec3& position, float maxDistance)
{
    if (!PlaysSFX() || !clip)
        return;
    const auto length = static_cast<float>(clip->Length);
    const auto source =
        ObjectPoolManager::Instance()->Spawn<AudioSource>("AudioSource", position, {1, 0, 0, 0}, {}, length);
    if (!source)
        return;
    source->MaxDistance = maxDistance;
    source->Clip = clip;
    source->Volume = m_SFXVolume;
    source->Play();
}

void AudioManager::PlayRandomSFX(Clips clips, const Ref<AudioSource>& source)
{
    if (!clips.empty())
        PlaySFX(Random::Element(clips), source);
}

void AudioManager::PlayRandomSFX(Clips clips, const glm::vec3& position, float maxDistance)
{
    if (!clips.empty())
        PlaySFX(Random::Element(clips), position, maxDistance);
}

void AudioManager::PlayRandomGlobalSFX(Clips clips)
{
    if (!clips.empty())
        PlayGlobalSFX(Random::Element(clips));
}

void AudioManager::PlayGlobalSFX(const Clip& clip, bool isLooped)
{
    if (!isLooped)
        return PlaySFX(clip, m_SFXAudioSource);
    if (!PlaysSFX() || !clip)
        return;
    m_SFXAudioSource->Clip = clip;
    m_SFXAudioSource->IsLooping = true;
    m_SFXAudioSource->Play();
}

void AudioManager::StopGlobalSFX()
{
    m_SFXAudioSource->Stop();
    m_SFXAudioSource->IsLooping = false;
    m_SFXAudioSource->Clip = {};
}

void AudioManager::SetBGM(const Clip& clip)
{
    m_BGMAudioSource->Stop();
    m_BGMAudioSource->Clip = clip;
    m_BGMAudioSource->IsLooping = true;
    if (m_IsEnabled && m_IsBGMEnabled)
        m_BGMAudioSource->Play();
}

COMPONENT(AudioManager)
