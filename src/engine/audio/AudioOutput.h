#pragma once

#include "engine/audio/AudioVoice.h"

#include <list>

struct ALCdevice_struct;
struct ALCcontext_struct;

/// The sound card, which makes heard what the sources play. The game runs the same without one, and without this.
class AudioOutput
{
public:
    AudioOutput();
    ~AudioOutput();
    AudioOutput(const AudioOutput&) = delete;
    AudioOutput& operator=(const AudioOutput&) = delete;

    /// Brings what is heard up to date; every frame ends with it.
    void Follow();

private:
    bool IsConnected() const;
    void Open();
    void Close();
    void OnPause(bool isPaused);

    ALCdevice_struct* m_Device = nullptr;
    ALCcontext_struct* m_Context = nullptr;
    std::list<AudioVoice> m_Voices;
    bool m_IsPaused = false;
    bool m_HadCard = false;
    double m_NextOpening = 0; ///< of another sound card, should this one be lost or missing
};
