#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneFixture.h"

#include <cmath>
#include <numbers>

/// Makes sounds to play. `Short` lasts half a second; `Long` six, in which it grows from silence to half of full
/// volume.
class AudioFixture : public SceneFixture
{
protected:
    static constexpr int RATE = 8'000;

    AudioFixture() { Resources::AddFolder("tests/engine/audio"); }

    /// The bytes of a WAV file with a tone of a given volume.
    static std::string Tone(double seconds, double volume = 0.5)
    {
        std::vector<int16_t> samples(std::lround(seconds * RATE));
        for (std::size_t i = 0; i < samples.size(); ++i)
            samples[i] = std::lround(32767 * volume * std::sin(2 * std::numbers::pi * 400 * i / RATE));
        return Wav(samples);
    }

    static std::string Wav(std::span<const int16_t> samples, int16_t channels = 1, int32_t rate = RATE,
                           int16_t bits = 16)
    {
        const auto bytes = [](auto value) { return std::string(reinterpret_cast<char*>(&value), sizeof(value)); };
        const int32_t size = samples.size_bytes();
        return "RIFF" + bytes(size + 36) + "WAVEfmt " + bytes(16) + bytes(int16_t{1}) + bytes(channels) + bytes(rate) +
               bytes(rate * channels * 2) + bytes(int16_t(channels * 2)) + bytes(bits) + "data" + bytes(size) +
               std::string(reinterpret_cast<const char*>(samples.data()), size);
    }

    Asset<AudioClip> Load(const std::string& name, std::string_view wav) const
    {
        Write("sounds/" + name + ".wav", wav);
        return Resources::Load<AudioClip>(name);
    }

    /// A source on an object of its own.
    static Ref<AudioSource> AddSource(const Asset<AudioClip>& clip = {})
    {
        const auto source = SceneObject::Create("Source")->Add<AudioSource>();
        source->Clip = clip;
        return source;
    }

    static int Peak(std::span<const int16_t> samples)
    {
        int peak = 0;
        for (const int sample : samples)
            peak = std::max(peak, std::abs(sample));
        return peak;
    }
};
