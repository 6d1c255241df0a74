#include "combat/objectives/WaveProp.h"

#include "core/sound/AudioManager.h"
#include "engine/scene/ComponentClass.h"
#include "ui/events/UIEventManager.h"

static constexpr float HEARD_WITHIN_METRES = 50;

void WaveProp::OnStart()
{
    if (!m_Target)
        Log::Error(Format("WaveProp '{0}' has not been assigned a target GameObject.", Object().Name), this);
    if (!m_Use3DAudio)
        return;
    m_AudioSource = Object().Add<AudioSource>();
    m_AudioSource->MaxDistance = HEARD_WITHIN_METRES;
}

void WaveProp::OnEnable()
{
    UIEventManager::OnWaveStarted.Add(this, &WaveProp::OnWaveStarted);
}

void WaveProp::OnDisable()
{
    UIEventManager::OnWaveStarted.Remove(this, &WaveProp::OnWaveStarted);
}

void WaveProp::OnWaveStarted(const WaveStartedEvent& wave)
{
    // Who joins late hears only of the latest wave.
    const auto ifCome = [&](int32_t id) { return id <= wave.WaveIndex ? id : 0; };
    const int32_t enabled = ifCome(m_EnableWaveId), disabled = ifCome(m_DisableWaveId);
    const bool isOn = enabled > disabled;
    if (std::max(enabled, disabled) <= 0 || (m_Target && m_Target->IsActiveSelf() == isOn))
        return;
    if (Switch(isOn, isOn ? m_EnabledAudio : m_DisabledAudio))
        isOn ? OnActivated(wave) : OnDeactivated();
}

bool WaveProp::Switch(bool isOn, const Asset<AudioClip>& sound) const
{
    if (!m_Target)
        return false;
    if (m_Target.Get() == &Object())
    {
        Log::Error("You've set your target to the WaveProp root. You should use a child GameObject, as the WaveProp "
                   "must stay enabled to recieve events.");
        return false;
    }
    m_Target->SetActive(isOn);
    if (m_AudioSource)
        AudioManager::Instance()->PlaySFX(sound, m_AudioSource);
    else
        AudioManager::Instance()->PlayGlobalSFX(sound);
    return true;
}

COMPONENT(WaveProp)
