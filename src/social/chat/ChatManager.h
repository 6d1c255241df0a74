#pragma once

#include "core/util/MonoSingleton.h"
#include "core/util/UpdateOrder.h"
#include "engine/base/OrderedMap.h"
#include "engine/chat/ChatClient.h"
#include "social/chat/ChatEventListener.h"
#include "social/chat/ChatFriend.h"
#include "social/records/PartyMessages.h"

/// The chat, from the login on: what players write to each other. All that is sent comes back as an echo and only
/// counts then, so both sides read it alike.
class ChatManager : public MonoSingleton<ChatManager>
{
public:
    static constexpr int ORDER = UpdateOrder::Services;

    /// Begins anew for the player who has logged in, and connects.
    void Initialize(const std::string& region);

    /// Ask a player who isn't in the table to become a friend, answer one who has asked, and part from a friend.
    void SendFriendRequest(const std::string& playerId, const std::string& playerName);
    void SendFriendResponse(const std::string& playerId, bool isAccepted);
    void SendFriendRemove(const std::string& playerId);

    /// Invite a friend to a party, and answer his invitation.
    void SendPartyRequest(const std::string& playerId, const std::string& partyId);
    void SendPartyResponse(const std::string& playerId, bool isAccepted);

    /// Writes a line to a friend.
    void SendPrivateMessage(const ChatPrivateMessage& line);

    /// Takes the invitations out of the conversation with a friend.
    void RemovePartyRequests(const std::string& playerId);

    /// Writes on a channel of a party; false when the client doesn't hold that.
    bool PublishPartyMessage(const std::string& channel, const PartyMessageContainer& container) const;

    /// How many lines of friends the player hasn't looked at yet, and requests that he hasn't answered.
    int32_t CountPendingMessages() const;

    /// Of the two players whom a message names, the one who isn't this player.
    static const std::string& OtherParty(const std::string& senderId, const std::string& recipientId);

    /// Take what the client reports: that it is connected, and a private message. One that can't be read raises
    /// ParseError.
    void OnConnected();
    void ReadPrivateMessage(const std::string& sender, const std::string& text);

    /// Raised when a line that was written, an invitation or its answer has been added to a conversation.
    Event<const ChatPrivateMessage&> PrivateMessageEvent;

    /// Raised when two have become friends; it tells whether it was this player who accepted.
    Event<const ChatFriend&, bool> FriendRequestAcceptedEvent;

    // ChatConnection: the one connection to the service, and what the player's friends see of him there. Once it has
    // stood, it is made anew whenever it breaks, until the player is logged out or connects on another device.

    /// Connects, unless the client is connected or on its way; if asked to, it fetches the list of friends before.
    void Connect(bool refreshFriends);

    /// Leaves the service until somebody connects again.
    void Disconnect();

    /// Whether the connection stands, and whether none is even being made.
    bool IsConnected() const;
    bool IsDisconnected() const;

    /// Whether one is being made, or the list of friends is being fetched for that.
    bool IsConnecting() const { return !IsConnected() && (!IsDisconnected() || m_Fetches > 0); }

    /// The client of the service; before the first login, one that takes nothing.
    Chat::ChatClient& ChatClient() const { return *m_ChatClient; }

    /// Whether the client holds a channel or a conversation with this name.
    bool IsSubscribedToChannel(std::string_view channel) const;

    /// Tell the player's friends his status, his new name, what he says of himself, or that he has a new picture.
    void SendSetOnlineStatus(int32_t status);
    void SendSetPlayerName(const std::string& name);
    void SendSetStatusMessage(std::string_view text);
    void SendSetProfileIconUpdated();

    /// What they were told last.
    int32_t OnlineStatus() const { return m_OnlineStatus; }
    const std::string& StatusMessage() const { return m_StatusMessage; }

    /// Raised when they have been told anything.
    Event<> ProfileUpdatedEvent;

    /// Raised for each state that the client comes to.
    Event<Chat::ChatState> ChatStatusChangedEvent;

    // ChatFriendTable: the player's friends as the chat knows them. The entries are made anew whenever the web API has
    // sent the list, so whoever shows a friend remembers his id.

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

    /// Stores the conversations, and makes the table anew from the player's data. What he hasn't read stays unread.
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

    DESCRIBE_AFTER(MonoSingleton, ChatManager)

private:
    void OnCreate() override;
    void OnUpdate() override;
    void OnPause(bool isPaused) override;
    void OnQuit() override;

    template <class Record> void Send(const Record& body) const;

    /// The entry of the player with whom a line is exchanged; when he has none, that is a warning.
    std::shared_ptr<ChatFriend> FindWriter(const std::string& senderId, const std::string& recipientId) const;

    /// Adds a line to a conversation. It waits for the player, unless it is his own or he is looking there.
    void AddLine(ChatFriend& entry, const ChatPrivateMessage& line);

    void OnPrivateMessage(const ChatPrivateMessage& written);
    void OnFriendRequest(const ChatFriendRequest& request);
    void OnFriendResponse(const ChatFriendResponse& answer);
    void OnFriendRemove(const ChatFriendRemove& removal);
    void OnPartyRequest(const ChatPartyRequest& invitation);
    void OnPartyRespose(const ChatPartyResponse& answer);

    /// Ends the connection of the last login, so that all hear of it, and readies the client for the present one.
    void PrepareClient(const std::string& region);

    Task AutoConnect();
    void SetProfile(const ChatProfile& profile);

    Table FriendsWho(bool areOnline) const;

    /// Stores the conversations. Only then does the service forget what has come, so nothing is lost if the game is
    /// killed; and should it not hear of that, the next run tells it.
    void SaveHistories() const;

    /// Under which the last private message that is stored is named.
    std::string LastMessageKey() const { return m_FriendsOf + "_pm_last"; }

    /// Asks the service for the status of all who are friends.
    void WatchFriends() const;

    /// Makes a friend of somebody who had only asked or been asked.
    void Befriend(ChatFriend& entry) const;

    bool m_PersistMessages = true;

    ChatEventListener m_EventChatListener;
    const std::unique_ptr<Chat::ChatClient> m_ChatClient = std::make_unique<Chat::ChatClient>(m_EventChatListener);
    TaskHandle m_AutoConnect;   ///< while the connection is to be kept
    uint32_t m_Disconnects = 0; ///< a list of friends that was asked for before the last of them is dropped
    int32_t m_Fetches = 0;      ///< such lists that are on their way
    int32_t m_OnlineStatus = Chat::ChatUserStatus::Offline;
    std::string m_StatusMessage;

    Table m_Friends;
    std::string m_FriendsOf; ///< the id of the player whose they are
};
