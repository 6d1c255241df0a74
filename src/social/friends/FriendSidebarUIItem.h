#pragma once

#include "engine/scene/Component.h"

class ChatProfileUIItem;
class DynamicScrollRect;
class Label;
class MessageHistoryUIItem;
class Toggle;
struct ChatFriend;

/// The list of the player's friends, from which he chooses the conversation that is shown.
class FriendSidebarUIItem : public Component
{
public:
    /// Has the list made anew before it is next seen: once, however much has changed.
    void SortFriendsList() { m_IsOutdated = true; }

    /// Shows the conversation with a friend.
    void SetSelectedFriend(const std::string& playerId);

    DESCRIBE_AFTER(Component, FriendSidebarUIItem, m_MessageHistoryOverlay, m_ChatProfile, m_SideBarScrollRect,
                   m_FriendCountLabel, m_HideOffline, OnScrollFriends, OnToggleHideOffline, OnAddFriendsButtonPress,
                   OnProfileButtonPress)

private:
    void OnStart() override;
    void OnEnable() override;
    void OnLateUpdate() override;

    void Refresh();
    void OnScrollFriends(int index);
    void OnToggleHideOffline(bool isHidden);
    void OnAddFriendsButtonPress();
    void OnProfileButtonPress();

    Ref<MessageHistoryUIItem> m_MessageHistoryOverlay;
    Ref<ChatProfileUIItem> m_ChatProfile;
    Ref<DynamicScrollRect> m_SideBarScrollRect;
    Ref<Label> m_FriendCountLabel;
    Ref<Toggle> m_HideOffline;

    std::vector<std::shared_ptr<ChatFriend>> m_Friends; ///< who are listed, from the top
    int m_CurrentIndex = 0;                             ///< of the one in the first row
    bool m_IsOutdated = true;
};
