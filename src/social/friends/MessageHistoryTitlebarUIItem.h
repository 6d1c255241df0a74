#pragma once

#include "engine/scene/Component.h"

class Button;
class Label;
struct ChatFriend;

/// Names the friend above his conversation, and offers what can be done about him.
class MessageHistoryTitlebarUIItem : public Component
{
public:
    /// Shows a friend, or with null nothing at all.
    void SetFriend(const std::shared_ptr<const ChatFriend>& entry);

    DESCRIBE_AFTER(Component, MessageHistoryTitlebarUIItem, m_FriendSettings, m_RemoveFriendButton, m_PlayerName,
                   OnFriendSettingsButtonPress, OnProfileButtonPress, OnRemoveButtonPress)

private:
    void OnFriendSettingsButtonPress();
    void OnProfileButtonPress();
    void OnRemoveButtonPress();

    Ref<SceneObject> m_FriendSettings; ///< holds the buttons, until they are asked for
    Ref<Button> m_RemoveFriendButton;
    Ref<Label> m_PlayerName;
    std::shared_ptr<const ChatFriend> m_Friend;
};
