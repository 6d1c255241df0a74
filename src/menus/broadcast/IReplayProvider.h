#pragma once

#include "engine/scene/Component.h"

/// The kinds of devices that may broadcast their screen.
enum class ReplayProviderType
{
    Editor,
    iOS,
    Android
};
ENUMERATION(ReplayProviderType, Editor, iOS, Android)

/// Broadcasts the screen of one kind of device. What a provider leaves as it is here, that device can't do.
class IReplayProvider : public Component
{
public:
    /// The kind of device.
    virtual ReplayProviderType ProviderType() const = 0;

    /// Whether it can broadcast, and whether it does.
    virtual bool IsBroadcastingAvailable() const { return false; }
    virtual bool IsBroadcasting() const { return false; }

    std::function<void()> OnChanged; ///< called when a broadcast has begun or ended
    bool CameraEnabled = false;      ///< a broadcast shows the player, too
    bool MicrophoneEnabled = false;  ///< and lets him be heard

    /// Gets ready for broadcasts.
    virtual void Initialize() {}

    /// Begins a broadcast, and ends it.
    virtual void StartBroadcasting() {}
    virtual void StopBroadcasting() {}

    DESCRIBE_AFTER(Component, IReplayProvider)
};
