#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneObject.h"

struct WaveStartedEvent;

/// Shows an object below its own from one wave of the infected until another.
class WaveProp : public Component
{
public:
    DESCRIBE_AFTER(Component, WaveProp, m_EnableWaveId, m_DisableWaveId, m_Target, m_Use3DAudio, m_EnabledAudio,
                   m_DisabledAudio)

protected:
    /// When the object has been shown, and hidden.
    virtual void OnActivated(const WaveStartedEvent&) {}
    virtual void OnDeactivated() {}

private:
    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnWaveStarted(const WaveStartedEvent& wave);

    /// Shows or hides the object with a sound; false when there is none that can be.
    bool Switch(bool isOn, const Asset<AudioClip>& sound) const;

    int32_t m_EnableWaveId = 0;
    int32_t m_DisableWaveId = 0;
    Ref<SceneObject> m_Target;
    bool m_Use3DAudio = false;
    Asset<AudioClip> m_EnabledAudio;
    Asset<AudioClip> m_DisabledAudio;

    Ref<AudioSource> m_AudioSource;
};
