#pragma once

#include "core/util/MonoSingleton.h"
#include "core/util/Property.h"
#include "menus/broadcast/IReplayProvider.h"

/// Lets the player broadcast his screen, by the provider for this device among the components beside it. Without one,
/// nothing is possible.
class ReplayManager : public MonoSingleton<ReplayManager>
{
public:
    /// Whether the device can broadcast, and whether it does.
    bool IsBroadcastingAvailable() const { return m_Provider && m_Provider->IsBroadcastingAvailable(); }
    bool IsBroadcasting() const { return m_Provider && m_Provider->IsBroadcasting(); }

    /// Whether a broadcast shows the player, too, and lets him be heard.
    bool CameraEnabled() const { return m_Provider && m_Provider->CameraEnabled; }
    bool MicrophoneEnabled() const { return m_Provider && m_Provider->MicrophoneEnabled; }
    void SetCameraEnabled(bool isEnabled);
    void SetMicrophoneEnabled(bool isEnabled);

    /// Begins a broadcast, and ends it.
    void StartBroadcasting();
    void StopBroadcasting();

    Property<Ref<ReplayManager>> OnChanged; ///< fired when a broadcast has begun or ended

    DESCRIBE_AFTER(MonoSingleton, ReplayManager)

private:
    void OnCreate() override;

    Ref<IReplayProvider> m_Provider;
};
