#pragma once

#include "engine/scene/Component.h"

/// Covers a chat while the service is out of reach, and lets the player try again.
class ChatOfflineUIItem : public Component
{
public:
    DESCRIBE_AFTER(Component, ChatOfflineUIItem, m_ChatOffline, m_ChatConnecting, m_ReconnectButton,
                   OnReconnectButtonPress)

private:
    void OnLateUpdate() override;
    void OnReconnectButtonPress();

    Ref<SceneObject> m_ChatOffline;
    Ref<SceneObject> m_ChatConnecting; ///< in place of the button, while a connection is being made
    Ref<SceneObject> m_ReconnectButton;
};
