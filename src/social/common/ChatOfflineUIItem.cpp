/*
 * Reads the state of the chat in each late update instead of waiting for events, and shows the
 * cover to match.
 */
#include "social/common/ChatOfflineUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "social/chat/ChatManager.h"

void ChatOfflineUIItem::OnLateUpdate()
{
    Component::OnLateUpdate();
    // Until there is a manager, all three objects stay as they were.
    if (!ChatManager::IsInitialized())
        return;

    const auto chat = ChatManager::Instance();
    m_ChatOffline->SetActive(!chat->IsConnected());
    m_ChatConnecting->SetActive(chat->IsConnecting());
    m_ReconnectButton->SetActive(!chat->IsConnecting());
}

void ChatOfflineUIItem::OnReconnectButtonPress()
{
    ChatManager::Instance()->Connect(true);
}

COMPONENT(ChatOfflineUIItem)
