/*
 * Shows whose conversation is open and unfolds a small menu, from which his career can be viewed
 * or he can be removed. The menu's actions read m_Friend without a test, so they need a friend set
 * by SetFriend; with null the whole bar is hidden.
 */
#include "social/friends/MessageHistoryTitlebarUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "profile/career/CareerUIViewController.h"
#include "social/chat/ChatManager.h"
#include "ui/modals/PopupModalUIViewController.h"

void MessageHistoryTitlebarUIItem::SetFriend(const std::shared_ptr<const ChatFriend>& entry)
{
    // Compares pointers: a refresh that sets the same entry leaves an open menu open, while a
    // change of friend shuts it.
    if (std::exchange(m_Friend, entry) != entry)
        m_FriendSettings->SetActive(false);
    Object().SetActive(entry != nullptr);
    if (!entry)
        return;
    m_PlayerName->SetText(entry->Name);
    // While a request is still open there is no friendship to end.
    m_RemoveFriendButton->SetInteractable(entry->RequestStatus == FriendRequestStatus::Accepted);
}

void MessageHistoryTitlebarUIItem::OnFriendSettingsButtonPress()
{
    m_FriendSettings->SetActive(!m_FriendSettings->IsActiveSelf());
}

void MessageHistoryTitlebarUIItem::OnProfileButtonPress()
{
    m_FriendSettings->SetActive(false);
    CareerUIViewController::Instance()->SetPlayerId(m_Friend->Id);
    CareerUIViewController::Instance()->Open();
}

void MessageHistoryTitlebarUIItem::OnRemoveButtonPress()
{
    m_FriendSettings->SetActive(false);
    // Keeps the id itself, since another friend may be set before the player confirms.
    const auto confirmRemove = [id = m_Friend->Id] { ChatManager::Instance()->SendFriendRemove(id); };
    PopupModalUIViewController::Instance()->ShowMessage(
        LocalisationManager::Get("mainmenu.chat.friend_remove_confirm", m_Friend->Name), confirmRemove, {},
        PopupStyle::OkCancel);
}

COMPONENT(MessageHistoryTitlebarUIItem)
