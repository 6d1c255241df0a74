#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/audio/VorbisStream.h"

/// Reads the samples of a clip in turn, decoding them where that wasn't done before.
class ClipReader
{
public:
    /// Begins at a place in the clip, in seconds.
    ClipReader(Asset<AudioClip> clip, double position);

    /// The next samples; from the end of a looping clip it goes on at the start, else they get fewer, then none.
    std::vector<int16_t> Read(std::size_t count, bool isLooping);

private:
    void Seek(std::size_t sample);
    std::size_t Fill(std::span<int16_t> samples);

    Asset<AudioClip> m_Clip;
    std::span<const int16_t> m_Rest;      ///< of a decoded clip
    std::optional<VorbisStream> m_Stream; ///< of any other
};
