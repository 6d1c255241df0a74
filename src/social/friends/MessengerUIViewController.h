#pragma once

#include "engine/chat/IChatClientListener.h"
#include "ui/views/BaseUIViewController.h"

/// The page on which the player writes to his friends. Without a connection it tries to make one.
class MessengerUIViewController : public BaseUIViewController<MessengerUIViewController>
{
public:
    /// Shows the conversation with a friend, in place of whatever is open.
    void OpenConversation(const std::string& friendId);

    /// Shows or hides the friends and the conversation.
    void EnableChat(bool isOn) const;

    UIGroup Group() const override { return UIGroup::MainMenuItem; }
    std::set<UITag> Tags() const override { return {UITag::Friends}; }

    DESCRIBE_AFTER(BaseUIViewController, MessengerUIViewController, m_FriendSidebar, m_MessageHistory)

private:
    void OnStart() override;
    void OnOpenStart() override;
    void ChatStatusChangedEventHandler(Chat::ChatState state);

    Ref<SceneObject> m_FriendSidebar;
    Ref<SceneObject> m_MessageHistory;
};
