#pragma once

#include "engine/audio/ClipReader.h"
#include "engine/audio/HeardSound.h"

/// One voice of the sound library. It plays a sound piece by piece, each queued well before it is due.
class AudioVoice
{
public:
    /// Takes over a source of the sound library.
    explicit AudioVoice(unsigned source);

    ~AudioVoice();
    AudioVoice(const AudioVoice&) = delete;
    AudioVoice& operator=(const AudioVoice&) = delete;

    /// Names the sound that is played; 0 when there is none.
    uint64_t SoundId() const { return m_SoundId; }

    /// Whether the voice can begin with another sound.
    bool IsFree() const { return !m_Reader; }

    /// Begins to play a sound, from where it is.
    void Begin(const HeardSound& sound);

    /// Goes on with it as it is heard now.
    void Follow(const HeardSound& sound);

    /// Ends the sound within a few calls: what is nearly over runs out, all else fades.
    void End();

private:
    void QueueNext(const HeardSound& sound);
    void FreePlayed();

    unsigned m_Source;
    uint64_t m_SoundId = 0;
    std::optional<ClipReader> m_Reader;
    int m_FramesLeft = 0; ///< once the sound has to end
};
