#pragma once

#include "menus/broadcast/IReplayProvider.h"

/// Has no service to broadcast with.
class ReplayAndroid : public IReplayProvider
{
public:
    ReplayProviderType ProviderType() const override { return ReplayProviderType::Android; }

    DESCRIBE_AFTER(IReplayProvider, ReplayAndroid)
};

/// Has none either.
class ReplayIOS : public IReplayProvider
{
public:
    ReplayProviderType ProviderType() const override { return ReplayProviderType::iOS; }

    DESCRIBE_AFTER(IReplayProvider, ReplayIOS)
};

/// Pretends to broadcast, so that developers see how the game looks then.
class ReplayEditor : public IReplayProvider
{
public:
    ReplayProviderType ProviderType() const override { return ReplayProviderType::Editor; }
    bool IsBroadcastingAvailable() const override { return true; }
    bool IsBroadcasting() const override { return m_IsBroadcasting; }
    void StartBroadcasting() override { SetBroadcasting(true); }
    void StopBroadcasting() override { SetBroadcasting(false); }

    DESCRIBE_AFTER(IReplayProvider, ReplayEditor)

private:
    void SetBroadcasting(bool isBroadcasting);

    bool m_IsBroadcasting = false;
};
