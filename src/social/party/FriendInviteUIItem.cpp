/*
 * Shows a friend on a row with a toggle and makes him the chat's selected friend when the toggle
 * goes on.
 */
#include "social/party/FriendInviteUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "social/chat/ChatManager.h"
#include "social/common/PortraitUIItem.h"

void FriendInviteUIItem::Initialize(const ChatFriend& entry)
{
    m_PlayerId = entry.Id;
    m_PlayerName->SetText(entry.Name);
    m_StatusMessage->SetText(entry.StatusMessage);
    m_Portrait->Show(entry.Id);
}

void FriendInviteUIItem::RefreshProfileIcon() const
{
    m_Portrait->Refresh();
}

bool FriendInviteUIItem::IsSelected() const
{
    return Object().Get<Toggle>()->IsOn();
}

void FriendInviteUIItem::OnPress(bool isSelected)
{
    // Switching a row off leaves the selection as it is, so of several chosen rows the one
    // switched on last counts.
    if (isSelected)
        ChatManager::Instance()->SelectedFriendId = m_PlayerId;
}

COMPONENT(FriendInviteUIItem)
