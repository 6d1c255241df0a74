#pragma once

#include "engine/base/OrderedMap.h"
#include "social/chat/ChatConnection.h"
#include "social/chat/ChatFriend.h"

/// The player's friends as the chat knows them. Its entries are made anew whenever the web API has sent the list, so
/// whoever shows a friend remembers his id.
class ChatFriendTable : public ChatConnection
{
public:
    using Table = OrderedMap<std::string, std::shared_ptr<ChatFriend>>;

    /// The entries by their ids: all, those who can be written to, and the others.
    const Table& Friends() const { return m_Friends; }
    Table OnlineFriends() const { return FriendsWho(true); }
    Table OfflineFriends() const { return FriendsWho(false); }

    /// The entry with an id, or null.
    std::shared_ptr<ChatFriend> FindFriend(std::string_view id) const;

    /// Whose conversation the messenger shows; his entry, or null.
    std::string SelectedFriendId;
    std::shared_ptr<ChatFriend> SelectedFriend() const { return FindFriend(SelectedFriendId); }

    /// Stores the conversations, and makes the table anew from the player's data.
    void RefreshFriends();

    /// Add an entry unless it is there, and remove one if it is; here and in the player's data.
    void AddFriend(const Models::Friend& record);
    void RemoveFriend(const std::string& id);

    /// Take what the service reports of a user.
    void OnSetOnlineStatus(const std::string& id, int32_t status);
    void OnSetProfile(const std::string& id, const ChatProfile& profile);

    /// Raised when that has changed something of a friend.
    Event<const std::string&, int32_t> FriendOnlineStatusChangedEvent;
    Event<const std::string&, const ChatProfile&> FriendProfileChangedEvent;

    /// Raised when an entry has come or gone.
    Event<const ChatFriend&> FriendAddedEvent;
    Event<const ChatFriend&> FriendRemovedEvent;

    DESCRIBE_AFTER(ChatConnection, ChatFriendTable)

protected:
    void OnPause(bool isPaused) override;
    void OnQuit() override;

    /// Asks the service for the status of all who are friends.
    void WatchFriends() const;

    /// Makes a friend of somebody who had only asked or been asked.
    void Befriend(ChatFriend& entry) const;

private:
    Table FriendsWho(bool areOnline) const;
    void SaveHistories() const;

    Table m_Friends;
};
