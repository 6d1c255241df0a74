#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string_view>

struct stb_vorbis;

/// Decodes the samples of an Ogg Vorbis file in turn; those of two channels alternate.
class VorbisStream
{
public:
    /// Opens the bytes of a file, which must outlive the stream; raises ParseError when they are damaged.
    explicit VorbisStream(std::string_view file);

    /// Decodes the next samples and gives their number, which is smaller than asked for only at the end.
    std::size_t Read(std::span<int16_t> samples);

    /// Goes to a sample, counted from the start.
    void Seek(std::size_t sample);

    int Channels = 0;
    int Rate = 0; ///< samples a second, of each channel
    std::size_t SampleCount = 0;

private:
    std::unique_ptr<stb_vorbis, void (*)(stb_vorbis*)> m_Decoder;
};
