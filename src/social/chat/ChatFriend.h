#pragma once

#include "social/records/FriendMessages.h"
#include "web/records/Friends.h"
#include "web/records/RecordEnumerations.h"

/// A friend of the player, or someone who may become one, and what the two have written to each other.
struct ChatFriend
{
    static constexpr std::size_t LONGEST_STATUS = 64; ///< characters of what he says of himself

    /// Takes what the web API knows of him, and the conversation that is stored. A friendship in a state that this game
    /// doesn't know counts as rejected.
    explicit ChatFriend(const Models::Friend& record);

    /// Takes what he tells of himself. Nobody can make his name or status longer than his own game would.
    void SetProfile(const ChatProfile& profile);

    /// Whether he can be written to.
    bool IsOnline() const;

    /// Whether the conversation holds his invitation to a party.
    bool HasInvitationTo(std::string_view partyId) const;

    /// Whether he is a friend, and the conversation doesn't say that he has become one.
    bool LacksAcceptance() const;

    /// Whether a line has come that the player hasn't looked at.
    bool HasPendingMessages() const { return PendingMessages > 0; }

    /// Add a line to the conversation, and take the invitations out of it.
    void AddMessage(ChatPrivateMessage line);
    void RemovePartyRequests();

    /// Stores the conversation, if it has changed.
    void SaveHistory();

    std::string Id;
    std::string Name;
    int32_t OnlineStatus = 0; ///< a ChatUserStatus
    std::string StatusMessage;
    FriendRequestStatus RequestStatus;
    std::vector<ChatPrivateMessage> MessageHistory; ///< the oldest first
    int32_t PendingMessages = 0;                    ///< lines that have come and that the player hasn't looked at

private:
    bool m_IsSaved = true;
};
