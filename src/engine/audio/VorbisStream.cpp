#include "engine/audio/VorbisStream.h"

#include "engine/base/Errors.h"

#include <boost/crc.hpp>
#include <cstring>
#include <numeric>
#define STB_VORBIS_HEADER_ONLY
#include <stb_vorbis.h>

namespace
{

// Where things stand in the header of an Ogg page.
constexpr std::size_t FLAGS = 5;
constexpr std::size_t TIME = 6;
constexpr std::size_t CHECKSUM = 22;
constexpr std::size_t PART_COUNT = 26;
constexpr std::size_t PART_SIZES = 27;

constexpr char PAGE_MARK[] = "OggS";
constexpr char LAST_PAGE = 4;
constexpr std::size_t MAX_PAGE_SIZE = 65'307;

/// How much of a file is tested for damage: all of a short sound, and of a long one what takes no time.
constexpr std::size_t TESTED_SIZE = 100'000;

void Require(bool isFine)
{
    if (!isFine)
        throw ParseError("The sound is damaged or incomplete");
}

/// Cuts the first page off a file.
std::string_view TakePage(std::string_view& file)
{
    using Checksum = boost::crc_optimal<32, 0x04C11DB7, 0, 0, false, false>;

    Require(file.starts_with(PAGE_MARK) && file.size() >= PART_SIZES);
    const auto sizes = file.substr(PART_SIZES, static_cast<uint8_t>(file[PART_COUNT]));
    const auto size = std::accumulate(sizes.begin(), sizes.end(), PART_SIZES + sizes.size(),
                                      [](std::size_t sum, char part) { return sum + static_cast<uint8_t>(part); });
    const auto page = file.substr(0, size);

    uint32_t expected = 0;
    std::memcpy(&expected, &page[CHECKSUM], sizeof(expected));
    Checksum sum;
    sum.process_bytes(page.data(), CHECKSUM);
    sum.process_bytes("\0\0\0", sizeof(expected)); // its own place counts as empty
    sum.process_bytes(&page[PART_COUNT], page.size() - PART_COUNT);
    Require(sum.checksum() == expected);

    file.remove_prefix(page.size());
    return page;
}

/// The decoder crashes on damaged headers, and takes an incomplete file for a shorter sound.
void Test(std::string_view file)
{
    auto end = file.substr(file.size() - std::min(file.size(), MAX_PAGE_SIZE));
    end.remove_prefix(std::min(end.rfind(PAGE_MARK), end.size()));
    Require(TakePage(end)[FLAGS] & LAST_PAGE);

    const auto size = file.size();
    int64_t time = 0; // positive from the first page with sound on
    while (time <= 0 || (!file.empty() && size - file.size() < TESTED_SIZE))
        std::memcpy(&time, &TakePage(file)[TIME], sizeof(time));
}

}

VorbisStream::VorbisStream(std::string_view file) : m_Decoder(nullptr, stb_vorbis_close)
{
    Test(file);
    const auto* bytes = reinterpret_cast<const unsigned char*>(file.data());
    int error = 0;
    m_Decoder.reset(stb_vorbis_open_memory(bytes, static_cast<int>(file.size()), &error, nullptr));
    Require(m_Decoder != nullptr);
    const auto info = stb_vorbis_get_info(m_Decoder.get());
    Channels = info.channels;
    Rate = static_cast<int>(info.sample_rate);
    SampleCount = std::size_t{stb_vorbis_stream_length_in_samples(m_Decoder.get())} * Channels;
}

std::size_t VorbisStream::Read(std::span<int16_t> samples)
{
    const int count = stb_vorbis_get_samples_short_interleaved(m_Decoder.get(), Channels, samples.data(),
                                                               static_cast<int>(samples.size()));
    return static_cast<std::size_t>(count) * Channels;
}

void VorbisStream::Seek(std::size_t sample)
{
    stb_vorbis_seek(m_Decoder.get(), static_cast<unsigned>(sample / Channels));
}
