#pragma once

#include "engine/scene/Component.h"

class Label;
class PortraitUIItem;
struct ChatFriend;

/// A friend who can be chosen for an invitation, by the toggle on his row.
class FriendInviteUIItem : public Component
{
public:
    /// Shows a friend, and what he says of himself.
    void Initialize(const ChatFriend& entry);

    /// Fetches his picture anew.
    void RefreshProfileIcon() const;

    /// Who he is, and whether he is chosen.
    const std::string& PlayerId() const { return m_PlayerId; }
    bool IsSelected() const;

    DESCRIBE_AFTER(Component, FriendInviteUIItem, m_PlayerName, m_StatusMessage, m_Portrait, OnPress)

private:
    void OnPress(bool isSelected);

    Ref<Label> m_PlayerName;
    Ref<Label> m_StatusMessage;
    Ref<PortraitUIItem> m_Portrait;
    std::string m_PlayerId;
};
