#pragma once

#include "core/util/MonoSingleton.h"
#include "engine/audio/AudioSource.h"

#include <span>

/// Plays the game's music and sound effects, as loud as the player wants them. While effects or all sound are switched
/// off, the calls that play an effect do nothing. What is missing, clip or source, plays nothing either.
class AudioManager : public MonoSingleton<AudioManager>
{
public:
    using Clip = Asset<AudioClip>;
    using Clips = std::span<const Clip>;

    bool IsEnabled() const { return m_IsEnabled; }
    bool IsSFXEnabled() const { return m_IsSFXEnabled; }
    bool IsBGMEnabled() const { return m_IsBGMEnabled; }
    float GetSFXVolume() const { return m_SFXVolume; }
    float GetBGMVolume() const { return m_BGMVolume; }

    /// Switch all sound, the effects or the music on or off, and keep that for the next runs.
    void EnableAudio(bool isEnabled);
    void EnableSFX(bool isEnabled);
    void EnableMusic(bool isEnabled);

    /// Set a volume from 0 to 1, and keep it for the next runs.
    void SetSFXVolume(float volume);
    void SetBGMVolume(float volume);

    /// Play an effect once from a source, or from a place in the world that is heard up to a distance.
    void PlaySFX(const Clip& clip, const Ref<AudioSource>& source);
    void PlaySFX(const Clip& clip, const glm::vec3& position, float maxDistance);

    /// Play one clip of a list in the same ways.
    void PlayRandomSFX(Clips clips, const Ref<AudioSource>& source);
    void PlayRandomSFX(Clips clips, const glm::vec3& position, float maxDistance);
    void PlayRandomGlobalSFX(Clips clips);

    /// Plays an effect that is heard everywhere alike, once or until it is stopped.
    void PlayGlobalSFX(const Clip& clip, bool isLooped = false);

    /// Ends all effects that are heard everywhere.
    void StopGlobalSFX();

    /// Changes the music; none ends it.
    void SetBGM(const Clip& clip);

    DESCRIBE_AFTER(MonoSingleton, AudioManager)

private:
    void OnCreate() override;

    bool PlaysSFX() const { return m_IsEnabled && m_IsSFXEnabled; }

    Ref<AudioSource> m_BGMAudioSource;
    Ref<AudioSource> m_SFXAudioSource;
    float m_SFXVolume = 1;
    float m_BGMVolume = 0.7f;
    bool m_IsEnabled = true;
    bool m_IsSFXEnabled = true;
    bool m_IsBGMEnabled = true;
};
