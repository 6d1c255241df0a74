#pragma once

#include "engine/chat/IChatClientListener.h"
#include "ui/views/BaseUIViewController.h"

class FriendSidebarUIItem;
class MessageHistoryUIItem;

/// The page on which the player writes to his friends. Without a connection it offers to make one.
class MessengerUIViewController : public BaseUIViewController<MessengerUIViewController>
{
public:
    /// Shows the friends and the conversation, or that the chat is out of reach.
    void EnableChat(bool isOn);

    UIGroup Group() const override { return UIGroup::MainMenuItem; }
    std::set<UITag> Tags() const override { return {UITag::Friends}; }

    DESCRIBE_AFTER(BaseUIViewController, MessengerUIViewController, m_ChatOffline, m_ChatConnecting, m_FriendSidebar,
                   m_MessageHistory, OnReconnectButtonPress)

private:
    void OnOpenStart() override;
    void OnCloseStart() override;

    void OnReconnectButtonPress();
    void ChatStatusChangedEventHandler(Chat::ChatState state);

    Ref<SceneObject> m_ChatOffline;
    Ref<SceneObject> m_ChatConnecting;
    Ref<FriendSidebarUIItem> m_FriendSidebar;
    Ref<MessageHistoryUIItem> m_MessageHistory;
};
