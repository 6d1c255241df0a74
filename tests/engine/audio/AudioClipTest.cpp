#include "engine/audio/AudioFixture.h"
#include "engine/audio/ClipReader.h"

class AudioClipTest : public AudioFixture
{
protected:
    static std::string Bytes(const std::string& name)
    {
        std::ifstream file("tests/engine/audio/sounds/" + name, std::ios::binary);
        return {std::istreambuf_iterator(file), {}};
    }
};

TEST_F(AudioClipTest, EveryFormIsReadFromAnyPlaceAndRoundTheEnd)
{
    struct Case
    {
        Asset<AudioClip> Clip;
        double Length;
        int Channels;
        bool IsDecoded;
    };
    const Case cases[] = {{Load("Tone", Tone(0.25)), 0.25, 1, true},
                          {Resources::Load<AudioClip>("Short"), 0.5, 2, true},
                          {Resources::Load<AudioClip>("Long"), 6, 1, false}};
    for (const auto& [clip, length, channels, isDecoded] : cases)
    {
        ASSERT_TRUE(clip) << length;
        EXPECT_EQ(clip->Length, length);
        EXPECT_EQ(clip->Channels, channels);
        EXPECT_EQ(!clip->Samples.empty(), isDecoded);

        // The last tenth of a second is loud in all of them, and so is the start of the two short ones.
        const std::size_t tenth = RATE / 10 * channels;
        ClipReader once(clip, length - 0.1);
        const auto end = once.Read(2 * tenth, false);
        EXPECT_EQ(end.size(), tenth);
        EXPECT_NEAR(Peak(end), 16'000, 2'000);
        EXPECT_TRUE(once.Read(tenth, false).empty());

        ClipReader looping(clip, length - 0.1);
        const auto round = looping.Read(12 * tenth, true);
        EXPECT_EQ(round.size(), 12 * tenth);
        EXPECT_TRUE(std::ranges::equal(end, std::span(round).first(tenth)));
        EXPECT_EQ(Peak(std::span(round).subspan(tenth, tenth)) > 10'000, isDecoded);
    }
}

TEST_F(AudioClipTest, DamagedFilesAreToldOnceAndStandAsMissing)
{
    const auto tone = Tone(0.1);
    const std::vector<int16_t> samples(100);
    auto header = Bytes("Short.ogg");
    header[100] ^= 1;
    auto sound = Bytes("Short.ogg");
    sound[sound.size() - 100] ^= 1;
    const std::pair<std::string, std::string> files[] = {
        {"empty.wav", ""},
        {"text.wav", "no sound"},
        {"cut.wav", tone.substr(0, tone.size() / 2)},
        {"header only.wav", tone.substr(0, 30)},
        {"boast.wav", std::string(tone).replace(40, 4, "\xFF\xFF\xFF\x7F")},
        {"silent.wav", Wav({})},
        {"no channels.wav", Wav(samples, 0)},
        {"many channels.wav", Wav(samples, 6)},
        {"no rate.wav", Wav(samples, 1, 0)},
        {"bytes.wav", Wav(samples, 1, RATE, 8)},
        {"nothing.ogg", ""},
        {"words.ogg", "no sound"},
        {"header.ogg", header},
        {"sound.ogg", sound},
        {"half.ogg", Bytes("Long.ogg").substr(0, 5'000)},
        {"headers.ogg", Bytes("Long.ogg").substr(0, 3'000)},
    };
    for (const auto& [name, bytes] : files)
    {
        Write("sounds/" + name, bytes);
        const auto asset = name.substr(0, name.find('.'));
        EXPECT_FALSE(Resources::Load<AudioClip>(asset)) << name;
        EXPECT_FALSE(Resources::Load<AudioClip>(asset)) << name;
        const auto errors = TakeLog(LogType::Error);
        ASSERT_EQ(errors.size(), 1u) << name;
        EXPECT_TRUE(errors[0].starts_with((m_Folder / "sounds" / name).string() + ": ")) << errors[0];
    }
}
