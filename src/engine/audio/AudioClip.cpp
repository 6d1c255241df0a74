/*
 * Loads a sound as a view of its samples, or of the encoded file when it is long. The file is
 * mapped, a reader chosen by its ending checks the format and sets the views, and Data owns the
 * memory that they point to. Whatever goes wrong on the way leaves as a ParseError with the path
 * before it.
 */
#include "engine/audio/AudioClip.h"

#include "engine/audio/VorbisStream.h"
#include "engine/base/Errors.h"

#include <boost/interprocess/file_mapping.hpp>
#include <boost/interprocess/mapped_region.hpp>
#include <cstring>

static constexpr std::size_t MAX_FILE_SIZE = 64 << 20;
static constexpr int MIN_RATE = 8'000;
static constexpr int MAX_RATE = 192'000;

/// In seconds. To decode a whole song takes 20 frames and 40 MB, so what is longer is decoded while it plays.
static constexpr double LONGEST_DECODED = 1.5;

static void Require(bool isFine, const char* problem)
{
    if (!isFine)
        throw ParseError(problem);
}

static void SetFormat(AudioClip& clip, int channels, int rate, std::size_t sampleCount)
{
    // Must come before the length, which divides by the channels and the rate. The count covers
    // all channels: 88,200 samples in two channels at 44,100 a second last one second.
    Require(channels == 1 || channels == 2, "Only one or two channels can be played");
    Require(rate >= MIN_RATE && rate <= MAX_RATE, "No sound has such a sample rate");
    clip.Channels = channels;
    clip.Rate = rate;
    clip.Length = static_cast<double>(sampleCount / channels) / rate;
    Require(clip.Length > 0, "There is no sound in it");
}

static void ReadOgg(std::string_view file, AudioClip& clip)
{
    VorbisStream stream(file);
    SetFormat(clip, stream.Channels, stream.Rate, stream.SampleCount);
    if (clip.Length > LONGEST_DECODED)
    {
        // Still points into the mapped file, which Data owns already.
        clip.Encoded = file;
        return;
    }
    const auto samples = std::make_shared<std::vector<int16_t>>(stream.SampleCount);
    // Cut to the number of samples that the stream gave.
    samples->resize(stream.Read(*samples));
    clip.Samples = *samples;
    // Takes the place of the mapped file, which a decoded clip no longer needs.
    clip.Data = samples;
}

template <class T> static T Take(std::string_view bytes, std::size_t place)
{
    T value;
    Require(place + sizeof(value) <= bytes.size(), "The file is incomplete");
    // Copied because a number in the file may lie at an address that doesn't suit its type.
    std::memcpy(&value, &bytes[place], sizeof(value));
    return value;
}

static void ReadWav(std::string_view file, AudioClip& clip)
{
    constexpr std::size_t FILE_HEADER = 12;
    constexpr std::size_t CHUNK_HEADER = 8;
    constexpr int SAMPLE_BITS = 16;

    Require(file.starts_with("RIFF") && file.substr(0, FILE_HEADER).ends_with("WAVE"), "This is no WAV file");
    std::string_view format;
    // Ends with the samples, or with an error from Take when no further chunk header fits.
    for (auto rest = file.substr(FILE_HEADER);;)
    {
        const auto size = Take<uint32_t>(rest, 4);
        const auto content = rest.substr(CHUNK_HEADER, size);
        // substr cuts silently at the end of the file, so a shorter content means that the chunk
        // reaches beyond it.
        Require(content.size() == size, "The file is incomplete");
        if (rest.starts_with("fmt "))
            format = content;
        if (rest.starts_with("data"))
        {
            // If no format came before the samples, it is empty and Take raises the error.
            Require(Take<uint16_t>(format, 14) == SAMPLE_BITS, "Only samples of 16 bits can be played");
            // The samples are not copied. Chunks take up even sizes, so these begin at an even
            // address, as 16 bits need.
            clip.Samples = {reinterpret_cast<const int16_t*>(content.data()), size / sizeof(int16_t)};
            return SetFormat(clip, Take<uint16_t>(format, 2), Take<int32_t>(format, 4), clip.Samples.size());
        }
        // A chunk of odd size is followed by a byte of padding: one of 5 bytes takes 8 + 5 + 1 =
        // 14. The limit allows for a last chunk without it.
        rest.remove_prefix(std::min(CHUNK_HEADER + size + size % 2, rest.size()));
    }
}

std::shared_ptr<const AudioClip> AssetKind<AudioClip>::Read(const std::filesystem::path& path)
{
    using namespace boost::interprocess;
    try
    {
        const auto size = std::filesystem::file_size(path);
        Require(size > 0 && size <= MAX_FILE_SIZE, "No sound has a file of this size");

        // Mapped, not read: of a long clip only what is played is ever loaded.
        const auto bytes = std::make_shared<mapped_region>(file_mapping(path.c_str(), read_only), read_only);
        const std::string_view file(static_cast<const char*>(bytes->get_address()), size);
        const auto clip = std::make_shared<AudioClip>();
        clip->Data = bytes;
        (path.extension() == ".wav" ? ReadWav : ReadOgg)(file, *clip);
        return clip;
    }
    catch (const std::exception& error)
    {
        throw ParseError(path.string() + ": " + error.what());
    }
}
