#include "ui/events/UIEventManager.h"

#include <gtest/gtest.h>

TEST(UIEventManagerTest, CallsNameTheirValuesInTheUsualOrder)
{
    int heard = 0;
    UIEventManager::OnWeaponLockProgress.Add([&](const WeaponLockProgressEvent& event) {
        EXPECT_EQ(event.LockState, LockState::Locked);
        EXPECT_EQ(event.PhotonNumber, 7);
        EXPECT_EQ(event.Progress, 0.5f);
        ++heard;
    });
    UIEventManager::OnWaveStarted.Add([&](const WaveStartedEvent& event) {
        EXPECT_EQ(event.WaveIndex, 2);
        EXPECT_EQ(event.WarmupSec, 5);
        EXPECT_EQ(event.InfectedAmount, 30);
        ++heard;
    });
    UIEventManager::OnWeaponLockProgress({LockState::Locked, 7, {}, 0.5f});
    UIEventManager::OnWaveStarted(WaveData{2, 5, 30});
    EXPECT_EQ(heard, 2);
}
