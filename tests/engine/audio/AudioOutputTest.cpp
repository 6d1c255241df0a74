#include "engine/audio/AudioOutput.h"

#include "engine/audio/AudioFixture.h"

#include <thread>

/// Has the sound library write what would be heard to a file.
class AudioOutputTest : public AudioFixture
{
protected:
    const std::filesystem::path m_File = m_Folder / "sounds/Heard.wav";
    std::optional<AudioOutput> m_Output;

    AudioOutputTest() { std::filesystem::create_directories(m_File.parent_path()); }

    void Open(const std::string& driver = "wave")
    {
        Write("alsoft.conf", "[general]\nsources=4\nchannels=stereo\nsample-type=int16\nhrtf=false\ndrivers=" + driver +
                                 "\n[wave]\nfile=" + m_File.string());
        setenv("ALSOFT_CONF", (m_Folder / "alsoft.conf").c_str(), true);
        m_Output.emplace();
        Frame::Add(FrameStep::Present, [this] { m_Output->Follow(); });
    }

    /// Runs frames in real time, which the sound library goes by.
    static void Listen(int frames)
    {
        for (; frames > 0; --frames)
        {
            RunFrames(1, 0.02);
            std::this_thread::sleep_for(std::chrono::milliseconds(20));
        }
    }

    /// The samples for the left and the right ear in turn.
    std::span<const int16_t> Heard()
    {
        m_Output.reset();
        return Resources::Load<AudioClip>("Heard")->Samples;
    }
};

TEST_F(AudioOutputTest, SoundsComeFromTheirSideAndEndWithoutAClick)
{
    const auto source = AddSource(Load("Tone", Tone(0.11)));
    source->Object().LocalPosition = {5, 0, 0};
    source->MaxDistance = 10'000;
    source->IsLooping = true;
    Open();
    source->Play();
    Listen(15);
    source->Stop();
    Listen(10);

    const auto heard = Heard();
    int steepest = 0;
    for (std::size_t right = 3; right < heard.size(); right += 2)
    {
        EXPECT_LT(std::abs(heard[right - 1]), 100);
        steepest = std::max(steepest, std::abs(heard[right] - heard[right - 2]));
    }
    EXPECT_NEAR(Peak(heard), 16'000, 1'000);
    EXPECT_LT(steepest, 1'000); // as the tone itself
    EXPECT_LT(Peak(heard.last(100)), 10);
}

TEST_F(AudioOutputTest, ThePausedApplicationIsSilent)
{
    const auto written = [&] { return (std::ostringstream() << std::ifstream(m_File).rdbuf()).str(); };
    Open();
    Listen(5);
    Frame::Pause(true);
    const auto before = written();
    Listen(5);
    EXPECT_EQ(written(), before);
    Frame::Pause(false);
    Listen(5);
    EXPECT_NE(written(), before);
}

TEST_F(AudioOutputTest, TheLoudestGetTheVoices)
{
    const auto tone = Load("Tone", Tone(1));
    const auto source = AddSource();
    Open();
    for (int i = 0; i < 20; ++i)
        source->PlayOnce(tone, 0.01f);
    Listen(5);
    source->PlayOnce(tone, 1);
    Listen(10);
    EXPECT_EQ(AudioSource::AllHeard().size(), 21u);
    EXPECT_GT(Peak(Heard()), 9'000);
    EXPECT_TRUE(TakeLog(LogType::Exception).empty());
}

TEST_F(AudioOutputTest, ALostSoundCardIsTakenUpAgainHoweverLateItComesBack)
{
    std::filesystem::create_symlink("/dev/full", m_File);
    const auto source = AddSource(Resources::Load<AudioClip>("Long"));
    source->IsLooping = true;
    Open();
    source->Play();
    Listen(10);
    std::filesystem::remove(m_File);
    std::filesystem::create_directory(m_File); // no card can be opened
    RunFrames(1, 5);
    std::filesystem::remove(m_File);
    RunFrames(1, 5);
    Listen(10);
    EXPECT_TRUE(source->IsPlaying());
    EXPECT_GT(Peak(Heard()), 7'000); // the clip is loud only near its end
}

TEST_F(AudioOutputTest, AMissingSoundCardIsLookedForUnlessTheApplicationIsPaused)
{
    std::filesystem::create_directory(m_File);
    const auto source = AddSource(Load("Tone", Tone(1)));
    source->IsLooping = true;
    Open();
    source->Play();
    std::filesystem::remove(m_File);
    Frame::Pause(true);
    RunFrames(1, 60);
    EXPECT_FALSE(std::filesystem::exists(m_File));
    Frame::Pause(false);
    Listen(10);
    EXPECT_GT(Peak(Heard()), 7'000);
}

TEST_F(AudioOutputTest, WithoutASoundCardClipsLastTheirLength)
{
    const auto source = AddSource(Load("Tone", Tone(1)));
    Open("none");
    source->Play();
    RunFrames(9, 0.1);
    EXPECT_TRUE(source->IsPlaying());
    RunFrames(2, 0.1);
    EXPECT_FALSE(source->IsPlaying());
}
