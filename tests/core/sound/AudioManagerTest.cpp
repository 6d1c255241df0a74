#include "core/sound/AudioManager.h"

#include "core/GameFixture.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/sound/EventAudio.h"

#include <set>

class AudioManagerTest : public GameFixture
{
protected:
    const Asset<AudioClip> m_Clip = Resources::Load<AudioClip>("DoubleKill");

    static AudioManager& Audio() { return *AudioManager::Instance(); }

    /// How loud each sound is heard, in percent.
    static std::vector<int> Heard()
    {
        std::vector<int> volumes;
        for (const auto& sound : AudioSource::AllHeard())
            volumes.push_back(std::lround(100 * sound.Volume));
        return volumes;
    }
};

TEST_F(AudioManagerTest, WhatThePlayerSetsHoldsInTheNextRun)
{
    const auto expect = [](float sfxVolume, float bgmVolume, bool isSFXEnabled, bool isBGMEnabled, bool isEnabled) {
        EXPECT_EQ(Audio().GetSFXVolume(), sfxVolume);
        EXPECT_EQ(Audio().GetBGMVolume(), bgmVolume);
        EXPECT_EQ(Audio().IsSFXEnabled(), isSFXEnabled);
        EXPECT_EQ(Audio().IsBGMEnabled(), isBGMEnabled);
        EXPECT_EQ(Audio().IsEnabled(), isEnabled);
    };
    expect(1, 0.7f, true, true, true);
    Audio().SetSFXVolume(0.25f);
    Audio().SetBGMVolume(0.5f);
    Audio().EnableSFX(false);
    Audio().EnableAudio(false);
    StartManagers();
    expect(0.25f, 0.5f, false, true, false);
}

TEST_F(AudioManagerTest, MusicPlaysWhileBothItsSwitchesAreOn)
{
    Audio().EnableMusic(false);
    Audio().SetBGM(Resources::Load<AudioClip>("MenuMusic"));
    EXPECT_EQ(Heard(), std::vector<int>());
    Audio().EnableMusic(true);
    RunFrames(1, 100);
    EXPECT_EQ(Heard(), std::vector{70});
    Audio().EnableAudio(false);
    EXPECT_EQ(Heard(), std::vector<int>());
    Audio().EnableAudio(true);
    EXPECT_EQ(Heard(), std::vector{70});

    Audio().SetBGM({});
    Audio().EnableMusic(true);
    EXPECT_EQ(Heard(), std::vector<int>());
}

TEST_F(AudioManagerTest, EffectsHaveTheirVolumeOnceAndLoopUntilTheyAreStopped)
{
    Audio().SetSFXVolume(0.5f);
    Audio().PlayGlobalSFX(m_Clip);
    Audio().PlayRandomGlobalSFX({});
    Audio().PlayGlobalSFX({});
    EXPECT_EQ(Heard(), std::vector{50});
    Audio().PlayGlobalSFX(m_Clip, true);
    RunFrames(1, 100);
    EXPECT_EQ(Heard(), std::vector{50});

    Audio().EnableSFX(false);
    Audio().PlayGlobalSFX(m_Clip);
    Audio().PlaySFX(m_Clip, {}, 20);
    EXPECT_EQ(Heard(), std::vector{50});
    Audio().StopGlobalSFX();
    EXPECT_EQ(Heard(), std::vector<int>());
}

TEST_F(AudioManagerTest, AnEffectInTheWorldTakesASourceFromThePoolForItsLength)
{
    const auto& pool = *ObjectPoolManager::Instance()->Find("AudioSource");
    Audio().PlaySFX(m_Clip, {0, 0, 10}, 20);
    Audio().SetSFXVolume(0.5f);
    EXPECT_EQ(Heard(), std::vector{25}); // half of the way is left, and it is quieter than that
    const auto length = static_cast<float>(m_Clip->Length);
    RunFrames(10, length / 11);
    EXPECT_EQ(pool.SpawnedObjectCount(), 1u);
    RunFrames(2, length / 11);
    EXPECT_EQ(pool.SpawnedObjectCount(), 0u);
    EXPECT_EQ(pool.PooledObjectCount(), 1u);
}

TEST_F(AudioManagerTest, EveryGreatMomentHasASoundOfItsOwn)
{
    const auto sounds = ObjectPoolManager::Instance()->Spawn<EventAudio>("EventAudio");
    std::set<const AudioClip*> clips;
    for (const auto& clip :
         {sounds->DoubleKill, sounds->TripleKill, sounds->QuadKill, sounds->MegaKill, sounds->UberKill,
          sounds->PodiumApplause, sounds->PodiumMusic, sounds->SinglePlayerWin, sounds->SinglePlayerLoss})
        clips.insert(&*clip);
    EXPECT_EQ(clips.size(), 9u);
    EXPECT_TRUE(TakeLog(LogType::Error).empty());
}
