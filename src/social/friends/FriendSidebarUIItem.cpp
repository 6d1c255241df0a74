/*
 * Keeps m_Friends, a filtered and sorted list, and fills the rows of a scroll list with the part
 * of it that starts at m_CurrentIndex. Events, the toggle and being enabled merely mark the list
 * as outdated; the next OnLateUpdate then calls Refresh, which rebuilds it. Who is selected is
 * kept in ChatManager, and both the rows and the conversation are set from there. Choosing a
 * friend skips the rebuilding and just fills the rows again.
 */
#include "social/friends/FriendSidebarUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rect.h"
#include "engine/ui/Toggle.h"
#include "profile/career/CareerUIViewController.h"
#include "social/chat/ChatFriendComparer.h"
#include "social/chat/ChatManager.h"
#include "social/friends/AddFriendsUIViewController.h"
#include "social/friends/ChatProfileUIItem.h"
#include "social/friends/FriendUIItem.h"
#include "social/friends/MessageHistoryUIItem.h"
#include "ui/widgets/DynamicScrollRect.h"
#include "web/cache/GameDataManager.h"

/// Whether somebody is left out while those who are offline are hidden; a request never is.
static bool IsAbsentFriend(const ChatFriend& entry)
{
    // Open requests have another status than Accepted, so they stay listed whether or not the
    // other player is online.
    return entry.RequestStatus == FriendRequestStatus::Accepted && entry.OnlineStatus <= Chat::ChatUserStatus::Offline;
}

void FriendSidebarUIItem::OnStart()
{
    Component::OnStart();
    if (!ChatManager::IsInitialized())
        return;

    // Takes any arguments, so that one handler suits events that pass different ones.
    const auto sort = [this](const auto&...) { SortFriendsList(); };
    auto& chat = *ChatManager::Instance();
    chat.FriendOnlineStatusChangedEvent.Add(this, sort);
    chat.FriendProfileChangedEvent.Add(this, sort);
    chat.FriendAddedEvent.Add(this, sort);
    chat.FriendRemovedEvent.Add(this, sort);
    chat.FriendRequestAcceptedEvent.Add(this, sort);
    chat.ProfileUpdatedEvent.Add(this, sort);
    chat.PrivateMessageEvent.Add(this, sort);
    GameDataManager::OnFriendsReplaced.Add(this, sort);
}

void FriendSidebarUIItem::OnEnable()
{
    Component::OnEnable();
    SortFriendsList();
}

void FriendSidebarUIItem::OnLateUpdate()
{
    Component::OnLateUpdate();
    // The manager is tested first, so a mark made before it exists isn't used up and the list is
    // made once it does.
    if (ChatManager::IsInitialized() && std::exchange(m_IsOutdated, false))
        Refresh();
}

void FriendSidebarUIItem::Refresh()
{
    auto& chat = *ChatManager::Instance();
    m_Friends.clear();
    for (const auto& [id, entry] : chat.Friends())
        if (!m_HideOffline->IsOn() || !IsAbsentFriend(*entry))
            m_Friends.push_back(entry);
    // Stable, so that friends whom the comparer ranks as equal keep their order from Friends()
    // instead of changing places at a refresh.
    std::ranges::stable_sort(m_Friends, ChatFriendComparer());
    // Without a selected friend the topmost one is taken, or an empty id if nobody is listed. This
    // must follow the sorting, which decides who is on top.
    if (!chat.SelectedFriend())
        chat.SelectedFriendId = m_Friends.empty() ? "" : m_Friends.front()->Id;

    // Kept aside before Setup, because a scroll reported meanwhile would overwrite m_CurrentIndex
    // through OnScrollFriends.
    const int index = m_CurrentIndex;
    m_SideBarScrollRect->Setup(static_cast<int>(m_Friends.size()));
    m_SideBarScrollRect->ScrollToIndex(index);
    m_MessageHistoryOverlay->SetFriend(chat.SelectedFriendId);
    m_ChatProfile->Refresh();
    // Counts everybody in Friends(), also those hidden by the toggle and those with an open
    // request.
    m_FriendCountLabel->SetText(LocalisationManager::Get("mainmenu.chat.friend_count", chat.Friends().size()));
}

void FriendSidebarUIItem::SetSelectedFriend(const std::string& playerId)
{
    ChatManager::Instance()->SelectedFriendId = playerId;
    m_MessageHistoryOverlay->SetFriend(playerId);
    // Fills the same rows again, which moves the highlight without sorting or scrolling.
    OnScrollFriends(m_CurrentIndex);
}

void FriendSidebarUIItem::OnScrollFriends(int index)
{
    m_CurrentIndex = index;
    for (const auto& row : m_SideBarScrollRect->Content()->Object().Children())
    {
        // The rows can outnumber the friends that are left: with 12 friends, index 5 and 8 rows,
        // seven rows show friends 5 to 11, and the eighth is left as it is.
        if (index >= std::ssize(m_Friends))
            return;
        const auto& entry = *m_Friends[index++];
        row->Get<FriendUIItem>()->Initialize(entry, entry.Id == ChatManager::Instance()->SelectedFriendId);
    }
}

void FriendSidebarUIItem::OnToggleHideOffline(bool isHidden)
{
    const auto chat = ChatManager::Instance();
    // Otherwise the conversation of somebody no longer in the list would stay open. With the id
    // cleared, Refresh selects the topmost friend instead.
    if (const auto selected = chat->SelectedFriend(); isHidden && selected && IsAbsentFriend(*selected))
        chat->SelectedFriendId.clear();
    SortFriendsList();
}

void FriendSidebarUIItem::OnAddFriendsButtonPress()
{
    AddFriendsUIViewController::Instance()->Open();
}

void FriendSidebarUIItem::OnProfileButtonPress()
{
    CareerUIViewController::Instance()->SetPlayerId(GameDataManager::PlayerId);
    CareerUIViewController::Instance()->Open();
}

COMPONENT(FriendSidebarUIItem)
