#include "engine/audio/AudioFixture.h"
#include "engine/audio/AudioListener.h"

class AudioSourceTest : public AudioFixture
{
protected:
    const Asset<AudioClip> m_Second = Load("Second", Tone(1));

    /// How loud each sound is heard, in percent.
    static std::vector<int> Volumes()
    {
        std::vector<int> volumes;
        for (const auto& sound : AudioSource::AllHeard())
            volumes.push_back(std::lround(100 * sound.Volume));
        return volumes;
    }
};

TEST_F(AudioSourceTest, AClipLastsItsLengthAtItsPitch)
{
    const auto source = AddSource(m_Second);
    source->Play();
    for (const auto& [pitch, frames] : {std::pair(1, 3), {2, 1}, {0, 50}})
    {
        source->Pitch = pitch;
        RunFrames(frames, 0.1);
        EXPECT_TRUE(source->IsPlaying());
    }
    source->Pitch = 0.5f;
    RunFrames(9, 0.1); // half a second is left, which now takes a whole one
    EXPECT_TRUE(source->IsPlaying());
    RunFrames(2, 0.1);
    EXPECT_FALSE(source->IsPlaying());

    source->IsLooping = true;
    source->Play();
    RunFrames(25, 0.5);
    EXPECT_TRUE(source->IsPlaying());
    source->IsLooping = false; // ends with the round it is in
    RunFrames(1, 0.1);
    EXPECT_TRUE(source->IsPlaying());
    RunFrames(1, 2);
    EXPECT_FALSE(source->IsPlaying());
}

TEST_F(AudioSourceTest, NothingGoesOnWhileTheApplicationIsPaused)
{
    const auto source = AddSource(m_Second);
    source->Play();
    RunFrames(1, 0.5);
    Frame::Pause(true);
    RunFrames(1, 100);
    const auto late = AddSource(m_Second);
    late->Play();
    Clock::Advance(100);
    Frame::Pause(false);
    EXPECT_TRUE(source->IsPlaying());
    RunFrames(1, 0.4);
    EXPECT_TRUE(source->IsPlaying());
    RunFrames(1, 0.2);
    EXPECT_FALSE(source->IsPlaying());
    EXPECT_TRUE(late->IsPlaying());
}

TEST_F(AudioSourceTest, SoundsAddUpUntilTheSourceStops)
{
    const auto source = AddSource(m_Second);
    source->Volume = 0.5f;
    source->PlayOnce(m_Second, 0.25f);
    source->PlayOnce(m_Second);
    source->PlayOnce({});
    source->Play();
    source->Play();
    EXPECT_EQ(Volumes(), (std::vector{25, 100, 50}));
    source->IsMuted = true;
    EXPECT_EQ(Volumes(), std::vector(3, 0));
    EXPECT_TRUE(source->IsPlaying());
    source->Stop();
    EXPECT_FALSE(source->IsPlaying());

    source->PlaysAtOnce = true;
    source->SetEnabled(false);
    source->Play();
    EXPECT_FALSE(source->IsPlaying());
    source->SetEnabled(true);
    EXPECT_TRUE(source->IsPlaying());
    source->Object().SetActive(false);
    EXPECT_FALSE(source->IsPlaying());
    EXPECT_TRUE(Volumes().empty());
}

TEST_F(AudioSourceTest, PlacedSoundsFadeWithTheDistanceToTheLatestListener)
{
    const auto source = AddSource(m_Second);
    source->Object().LocalPosition = {10, 0, 0};
    source->MaxDistance = 20;
    source->RollOff = 1;
    source->Play();
    EXPECT_EQ(Volumes(), std::vector{50});

    const auto camera = SceneObject::Create("Camera")->Add<AudioListener>();
    const auto guest = SceneObject::Create("Guest")->Add<AudioListener>();
    guest->Object().LocalPosition = {10, 0, 15};
    guest->Object().SetLocalAngles({0, 90, 0}); // looks to the right, so the source is there too
    EXPECT_EQ(Volumes(), std::vector{25});
    EXPECT_NEAR(AudioSource::AllHeard()[0].Direction.x, 15, 1e-5);

    guest->Destroy();
    camera->Object().LocalPosition = {-10, 0, 0};
    EXPECT_EQ(Volumes(), std::vector{0});
    source->MaxDistance = 0;
    EXPECT_EQ(Volumes(), std::vector{100});
}
