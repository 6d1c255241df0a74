#pragma once

#include "engine/scene/Component.h"

class Label;
class PortraitUIItem;
struct ChatFriend;

/// A row of the list of friends.
class FriendUIItem : public Component
{
public:
    /// Shows a friend, and whether it is his conversation that is open.
    void Initialize(const ChatFriend& entry, bool isSelected);

    /// Fetches his picture anew.
    void RefreshProfileIcon() const;

    DESCRIBE_AFTER(Component, FriendUIItem, m_PlayerName, m_StatusMessage, m_Portrait, m_HighlightIcon,
                   m_NotificationIcon, m_OnlineIcon, OnPress)

private:
    void OnPress();

    Ref<Label> m_PlayerName;
    Ref<Label> m_StatusMessage;
    Ref<PortraitUIItem> m_Portrait;
    Ref<SceneObject> m_HighlightIcon;
    Ref<SceneObject> m_NotificationIcon; ///< something waits to be read or answered
    Ref<SceneObject> m_OnlineIcon;       ///< covers the mark of one who is offline
    std::string m_PlayerId;
};
