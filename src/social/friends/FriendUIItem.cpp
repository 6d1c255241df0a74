/*
 * Shows one friend in a row and passes a press on to the sidebar above it. Rows get other friends
 * as the list scrolls, so Initialize has to set every part, whatever was shown before.
 */
#include "social/friends/FriendUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "social/chat/ChatFriend.h"
#include "social/common/PortraitUIItem.h"
#include "social/friends/FriendSidebarUIItem.h"

// An open request goes before the online status, which then shows in the icon alone.
static const char* StatusKeyOf(const ChatFriend& entry)
{
    if (entry.RequestStatus == FriendRequestStatus::Sent)
        return "mainmenu.chat.friend_request_sent";
    if (entry.RequestStatus == FriendRequestStatus::Received)
        return "mainmenu.chat.waiting_for_approval";
    return entry.IsOnline() ? "global.player.online" : "global.player.offline";
}

void FriendUIItem::Initialize(const ChatFriend& entry, bool isSelected)
{
    m_PlayerId = entry.Id;
    m_PlayerName->SetText(entry.Name);
    m_StatusMessage->SetText(LocalisationManager::Get(StatusKeyOf(entry)));
    m_Portrait->Show(entry.Id);
    m_OnlineIcon->SetActive(entry.IsOnline());
    m_HighlightIcon->SetActive(isSelected);
    // The selected friend gets no mark, as his conversation is already in view.
    m_NotificationIcon->SetActive(!isSelected &&
                                  (entry.HasPendingMessages() || entry.RequestStatus == FriendRequestStatus::Received));
}

void FriendUIItem::RefreshProfileIcon() const
{
    m_Portrait->Refresh();
}

void FriendUIItem::OnPress()
{
    // Passes a copy, because SetSelectedFriend fills the rows again and so assigns m_PlayerId
    // while its argument is still in scope. The row must stand below a FriendSidebarUIItem.
    Object().GetAbove<FriendSidebarUIItem>()->SetSelectedFriend(std::string(m_PlayerId));
}

COMPONENT(FriendUIItem)
