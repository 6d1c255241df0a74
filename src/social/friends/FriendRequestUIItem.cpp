/*
 * Shows an open request in one of two forms: the player who was asked gets the buttons to accept
 * and reject, the one who asked gets the button to cancel.
 */
#include "social/friends/FriendRequestUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "social/chat/ChatManager.h"

void FriendRequestUIItem::Initialize(const ChatFriend* entry)
{
    // A null entry makes both flags false, so the item hides and returns before the entry is read.
    const bool isSender = entry && entry->RequestStatus == FriendRequestStatus::Sent;
    const bool isAsked = entry && entry->RequestStatus == FriendRequestStatus::Received;
    Object().SetActive(isSender || isAsked);
    if (!isSender && !isAsked)
        return;

    m_PlayerId = entry->Id;
    m_BodyText->SetText(LocalisationManager::Get(
        isSender ? "mainmenu.chat.friend_request_sent_to_x" : "mainmenu.chat.friend_request", entry->Name));
    m_AcceptButton->SetActive(isAsked);
    m_RejectButton->SetActive(isAsked);
    m_CancelButton->SetActive(isSender);
}

// Answers for the player shown last, and hides at once without waiting for the service; a later
// Initialize brings the item back if the request is still open.
void FriendRequestUIItem::Answer(bool isAccepted)
{
    ChatManager::Instance()->SendFriendResponse(m_PlayerId, isAccepted);
    Object().SetActive(false);
}

COMPONENT(FriendRequestUIItem)
