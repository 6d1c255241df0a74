#include "menus/broadcast/ReplayManager.h"

#include "engine/scene/ComponentClass.h"
#include "menus/common/PlatformProvider.h"

void ReplayManager::OnCreate()
{
    MonoSingleton::OnCreate();

    using enum ReplayProviderType;
    const auto own = ProviderTypeOfDevice(Editor, iOS, Android);
    if (!own)
        Log::Error("[ReplayManager]  No Replay provider implemented for platform:" +
                   EnumName(Device::Current().Platform));

    const auto type = own.value_or(Editor);
    m_Provider = FindProvider(Object(), &IReplayProvider::ProviderType, type);
    if (!m_Provider)
        return Log::Error("[ReplayManager]  Couldn't find a proper replay provider attached of type " + EnumName(type));

    Log::Info("[ReplayManager] Using replay provider " + EnumName(type));
    m_Provider->Initialize();
    m_Provider->OnChanged = [this] { OnChanged.Fire(Ref(this)); };
}

void ReplayManager::SetCameraEnabled(bool isEnabled)
{
    if (m_Provider)
        m_Provider->CameraEnabled = isEnabled;
}

void ReplayManager::SetMicrophoneEnabled(bool isEnabled)
{
    if (m_Provider)
        m_Provider->MicrophoneEnabled = isEnabled;
}

void ReplayManager::StartBroadcasting()
{
    if (m_Provider)
        m_Provider->StartBroadcasting();
}

void ReplayManager::StopBroadcasting()
{
    if (m_Provider)
        m_Provider->StopBroadcasting();
}

COMPONENT(ReplayManager)
