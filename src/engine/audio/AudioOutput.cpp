#include "engine/audio/AudioOutput.h"

#include "engine/audio/AudioSource.h"
#include "engine/base/Clock.h"
#include "engine/scene/Frame.h"

#include <AL/al.h>
#include <AL/alc.h>
#define AL_ALEXT_PROTOTYPES
#include <AL/alext.h>

static constexpr std::size_t VOICE_COUNT = 32;
static constexpr float INAUDIBLE = 0.001f;

/// Between attempts to open a sound card, in seconds: each fills the terminal of a machine that never had one.
static constexpr double OPENING_PAUSE = 60;
static constexpr double OPENING_PAUSE_AFTER_LOSS = 5;

/// How much would be missed without the sound: one that ends fades towards its end.
static double Weight(const HeardSound& sound)
{
    return sound.Volume * (sound.IsLooping ? 1 : 1 - sound.Position / sound.Clip->Length);
}

AudioOutput::AudioOutput()
{
    Open();
    Frame::OnPause.Add(this, &AudioOutput::OnPause);
}

AudioOutput::~AudioOutput()
{
    Frame::OnPause.Remove(this, &AudioOutput::OnPause);
    Close();
}

void AudioOutput::Follow()
{
    if (m_IsPaused)
        return;
    if (!IsConnected())
    {
        if (Clock::Seconds() < m_NextOpening)
            return;
        Close();
        Open();
    }

    auto sounds = AudioSource::AllHeard();
    std::erase_if(sounds, [](const HeardSound& sound) { return !(sound.Volume > INAUDIBLE); }); // nor what is no number
    std::ranges::sort(sounds, std::greater(), Weight);
    sounds.resize(std::min(sounds.size(), m_Voices.size()));

    for (auto& voice : m_Voices)
    {
        const auto sound = std::ranges::find(sounds, voice.SoundId(), &HeardSound::Id);
        if (sound == sounds.end())
        {
            voice.End();
            continue;
        }
        voice.Follow(*sound);
        sounds.erase(sound);
    }
    auto next = sounds.begin(); // those that are left have no voice yet
    for (auto& voice : m_Voices)
        if (next != sounds.end() && voice.IsFree())
            voice.Begin(*next++);
}

bool AudioOutput::IsConnected() const
{
    int isConnected = 0;
    alcGetIntegerv(m_Device, ALC_CONNECTED, 1, &isConnected);
    return isConnected && m_Context;
}

// The library takes an empty device or context for an error that changes nothing.
void AudioOutput::Open()
{
    m_Device = alcOpenDevice(nullptr);
    m_Context = alcCreateContext(m_Device, nullptr);
    m_HadCard |= m_Context != nullptr;
    m_NextOpening = Clock::Seconds() + (m_HadCard ? OPENING_PAUSE_AFTER_LOSS : OPENING_PAUSE);
    alcMakeContextCurrent(m_Context);
    alDistanceModel(AL_NONE); // the sources see to that

    for (unsigned source = 0; m_Voices.size() < VOICE_COUNT; m_Voices.emplace_back(source))
    {
        alGenSources(1, &source);
        if (alGetError() != AL_NO_ERROR)
            return; // the library has no more of them
    }
}

void AudioOutput::Close()
{
    m_Voices.clear();
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(m_Context);
    alcCloseDevice(m_Device);
    m_Context = nullptr;
    m_Device = nullptr;
}

void AudioOutput::OnPause(bool isPaused)
{
    m_IsPaused = isPaused;
    (isPaused ? alcDevicePauseSOFT : alcDeviceResumeSOFT)(m_Device);
}
