#pragma once

#include "social/common/ChatPanelUIItem.h"

class FriendRequestUIItem;
class Label;
class MessageHistoryTitlebarUIItem;
struct ChatFriend;
struct ChatPrivateMessage;

/// The conversation with a friend. Below it stands the field to write in, or the reason why the player can't.
class MessageHistoryUIItem : public ChatPanelUIItem
{
public:
    /// Shows how it stands with a friend, or with nobody. What is typed stays for as long as the friend is the same.
    void SetFriend(const std::string& playerId);

    DESCRIBE_AFTER(ChatPanelUIItem, MessageHistoryUIItem, m_InvitationTemplate, m_Titlebar, m_FriendRequestOverlay,
                   m_NoFriendsOverlay, m_FriendOfflineText)

private:
    void OnStart() override;
    void OnDisable() override;
    void Send(const std::string& text) override;

    void ShowHistory();
    void AddMessage(const ChatPrivateMessage& line);
    void OnPrivateMessage(const ChatPrivateMessage& line);
    void OnPartyRequestMessagePressed(const std::string& partyId);

    Asset<Template> m_InvitationTemplate; ///< a line with a button
    Ref<MessageHistoryTitlebarUIItem> m_Titlebar;
    Ref<FriendRequestUIItem> m_FriendRequestOverlay;
    Ref<SceneObject> m_NoFriendsOverlay;
    Ref<Label> m_FriendOfflineText;

    std::string m_FriendId; ///< for whom the line in the field is, also while this is hidden
    std::shared_ptr<ChatFriend> m_Friend;
    Ref<SceneObject> m_Invitation; ///< of which only the latest is shown
};
