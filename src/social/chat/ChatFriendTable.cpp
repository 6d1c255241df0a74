#include "core/settings/PlayerPrefsUtil.h"
#include "social/chat/ChatManager.h"
#include "web/cache/GameDataManager.h"

std::shared_ptr<ChatFriend> ChatManager::FindFriend(std::string_view id) const
{
    const auto* entry = m_Friends.Find(id);
    return entry ? *entry : nullptr;
}

ChatManager::Table ChatManager::FriendsWho(bool areOnline) const
{
    Table found;
    for (const auto& [id, entry] : m_Friends)
        if (entry->IsOnline() == areOnline)
            found.Insert(id, entry);
    return found;
}

void ChatManager::RefreshFriends()
{
    SaveHistories();
    const auto known = std::exchange(m_Friends, {});
    const bool isSamePlayer = std::exchange(m_FriendsOf, GameDataManager::PlayerId) == GameDataManager::PlayerId;
    for (const auto& [id, record] : GameDataManager::Friends)
    {
        const auto entry = std::make_shared<ChatFriend>(*record);
        if (const auto* before = isSamePlayer ? known.Find(id) : nullptr)
            entry->PendingMessages = (*before)->PendingMessages;
        m_Friends.Insert(id, entry);
    }
    WatchFriends(); // the connection may have come back before the list did
}

void ChatManager::AddFriend(const Models::Friend& record)
{
    const auto entry = std::make_shared<ChatFriend>(record);
    if (m_Friends.Contains(entry->Id))
        return;

    GameDataManager::Friends.Add(std::make_shared<Models::Friend>(record));
    m_Friends.Insert(entry->Id, entry);
    FriendAddedEvent(*entry);
}

void ChatManager::RemoveFriend(const std::string& id)
{
    const auto entry = FindFriend(id);
    if (!entry)
        return;

    if (entry->RequestStatus == FriendRequestStatus::Accepted)
        ChatClient().RemoveFriends({entry->Id});
    GameDataManager::Friends.Remove(entry->Id);
    m_Friends.Erase(entry->Id);
    FriendRemovedEvent(*entry);
}

void ChatManager::Befriend(ChatFriend& entry) const
{
    entry.RequestStatus = FriendRequestStatus::Accepted;
    if (const auto record = GameDataManager::Friends.Find(entry.Id))
        record->RequestStatus = EnumName(entry.RequestStatus);
    ChatClient().AddFriends({entry.Id});
}

// Who is there.

void ChatManager::WatchFriends() const
{
    Chat::Texts ids;
    for (const auto& [id, entry] : m_Friends)
        if (entry->RequestStatus == FriendRequestStatus::Accepted)
            ids.push_back(id);
    if (!ids.empty())
        ChatClient().AddFriends(ids);
}

void ChatManager::OnSetOnlineStatus(const std::string& id, int32_t status)
{
    if (id == GameDataManager::PlayerId)
        return Log::Info(Format("Updating local player status. Status:{0}", status));

    const auto entry = FindFriend(id);
    if (entry && std::exchange(entry->OnlineStatus, status) != status)
        FriendOnlineStatusChangedEvent(id, status);
}

void ChatManager::OnSetProfile(const std::string& id, const ChatProfile& profile)
{
    if (id == GameDataManager::PlayerId)
        return Log::Info("Updating local player profile.");

    const auto entry = FindFriend(id);
    if (!entry)
        return;
    entry->SetProfile(profile);
    FriendProfileChangedEvent(id, profile);
}

// What outlasts the run. A phone's game seldom gets as far as quitting.

void ChatManager::SaveHistories() const
{
    const auto last = ChatClient().LastUnconfirmed();
    if (last)
        PlayerPrefsUtil::SetSerializableObject(LastMessageKey(), *last);
    for (const auto& [id, entry] : m_Friends)
        entry->SaveHistory();
    if (last)
        PlayerPrefsUtil::Save(); // unless the line's conversation has done it
    ChatClient().ConfirmMessages();
}

void ChatManager::OnPause(bool isPaused)
{
    MonoSingleton::OnPause(isPaused);
    if (isPaused)
        SaveHistories();
}

void ChatManager::OnQuit()
{
    MonoSingleton::OnQuit();
    SaveHistories();
    Disconnect();
}
