#pragma once

#include "social/chat/ChatFriendTable.h"
#include "social/records/PartyMessages.h"

/// The chat, from the login on. Its bases keep the connection and the table of friends; this is what players write to
/// each other. All that is sent comes back as an echo and only counts then, so both sides read it alike.
class ChatManager : public ChatFriendTable
{
public:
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
    void RemovePartyRequests(const std::string& playerId) const;

    /// Writes on a channel of a party; false when the client doesn't hold that.
    bool PublishPartyMessage(const std::string& channel, const PartyMessageContainer& container) const;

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

    DESCRIBE_AFTER(ChatFriendTable, ChatManager)

private:
    void OnCreate() override;

    template <class Record> void Send(const Record& body) const;

    /// The entry of the player with whom a line is exchanged; when he has none, that is a warning.
    std::shared_ptr<ChatFriend> FindWriter(const std::string& senderId, const std::string& recipientId) const;

    void OnPrivateMessage(const ChatPrivateMessage& written);
    void OnFriendRequest(const ChatFriendRequest& request);
    void OnFriendResponse(const ChatFriendResponse& answer);
    void OnFriendRemove(const ChatFriendRemove& removal);
    void OnPartyRequest(const ChatPartyRequest& invitation);
    void OnPartyRespose(const ChatPartyResponse& answer);

    bool m_PersistMessages = true;
};
