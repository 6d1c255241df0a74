#include "engine/audio/AudioVoice.h"

#include <AL/al.h>
#include <AL/alext.h>

// Two seconds are queued, so that a long frame tears no hole.
static constexpr int PIECES_A_SECOND = 4;
static constexpr int MAX_PIECES = 8;

/// In seconds. What is heard lags behind the clock by a frame and the sound card's delay.
static constexpr double MAX_LAG = 0.1;

static constexpr int FRAMES_TO_FADE = 3; ///< it takes the sound library up to 25 ms to turn the volume down
static constexpr int FRAMES_TO_RUN_OUT = 8;

static int Ask(unsigned source, int what)
{
    int value = 0;
    alGetSourcei(source, what, &value);
    return value;
}

AudioVoice::AudioVoice(unsigned source) : m_Source(source)
{
    alSourcei(m_Source, AL_SOURCE_RELATIVE, true); // its place is given as the listener has it
}

AudioVoice::~AudioVoice()
{
    alSourceStop(m_Source);
    FreePlayed();
    alDeleteSources(1, &m_Source);
}

void AudioVoice::Begin(const HeardSound& sound)
{
    m_SoundId = sound.Id;
    const bool isNew = sound.Position < MAX_LAG; // and so is heard from its very start
    m_Reader.emplace(sound.Clip, isNew ? 0 : sound.Position);
    Follow(sound);
}

void AudioVoice::Follow(const HeardSound& sound)
{
    alSourcef(m_Source, AL_GAIN, sound.Volume);
    alSourcef(m_Source, AL_PITCH, sound.Pitch);
    alSource3f(m_Source, AL_POSITION, sound.Direction.x, sound.Direction.y, -sound.Direction.z); // z points backwards
    alSourcei(m_Source, AL_SOURCE_SPATIALIZE_SOFT, sound.Direction != glm::vec3(0)); // stereo isn't by itself

    const bool isNearlyOver = !sound.IsLooping && sound.Position > sound.Clip->Length - MAX_LAG;
    m_FramesLeft = isNearlyOver ? FRAMES_TO_RUN_OUT : FRAMES_TO_FADE;

    // Asked first: what ends in between is only freed in the next frame, and never played again.
    const bool isPlaying = Ask(m_Source, AL_SOURCE_STATE) == AL_PLAYING;
    FreePlayed();
    if (Ask(m_Source, AL_BUFFERS_QUEUED) < MAX_PIECES)
        QueueNext(sound);
    if (!isPlaying)
        alSourcePlay(m_Source);
}

void AudioVoice::End()
{
    m_SoundId = 0;
    if (IsFree())
        return;
    if (m_FramesLeft <= FRAMES_TO_FADE)
        alSourcef(m_Source, AL_GAIN, 0);
    if (--m_FramesLeft > 0)
        return;
    alSourceStop(m_Source);
    FreePlayed();
    m_Reader.reset();
}

void AudioVoice::QueueNext(const HeardSound& sound)
{
    const auto& clip = *sound.Clip;
    const auto samples = m_Reader->Read(std::size_t(clip.Rate / PIECES_A_SECOND) * clip.Channels, sound.IsLooping);
    if (samples.empty())
        return;
    unsigned piece = 0;
    alGenBuffers(1, &piece);
    alBufferData(piece, clip.Channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
                 static_cast<int>(std::span(samples).size_bytes()), clip.Rate);
    alSourceQueueBuffers(m_Source, 1, &piece);
}

void AudioVoice::FreePlayed()
{
    for (int count = Ask(m_Source, AL_BUFFERS_PROCESSED); count > 0; --count)
    {
        unsigned piece = 0;
        alSourceUnqueueBuffers(m_Source, 1, &piece);
        alDeleteBuffers(1, &piece);
    }
}
