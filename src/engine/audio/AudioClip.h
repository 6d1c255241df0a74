#pragma once

#include "engine/scene/Resources.h"

#include <cstdint>
#include <span>

/// A sound that sources can play.
struct AudioClip
{
    double Length = 0; ///< in seconds
    int Channels = 0;  ///< 1, or 2 for left and right in turn
    int Rate = 0;      ///< samples a second, of each channel

    /// All samples, or of a long clip the file that they are decoded from as they are played.
    std::span<const int16_t> Samples;
    std::string_view Encoded;

    std::shared_ptr<const void> Data; ///< owns what the two point to
};

template <> struct AssetKind<AudioClip>
{
    static constexpr std::string_view FOLDER = "sounds";
    static constexpr std::string_view ENDINGS[] = {".ogg", ".wav"};
    static std::shared_ptr<const AudioClip> Read(const std::filesystem::path& file);
};
