#pragma once

#include "social/records/Envelope.h"

/// What a player tells his friends of himself, along with his status.
struct ChatProfile
{
    std::string PlayerName;
    std::string StatusMessage;
    bool ProfileIconChanged = false; ///< he has just replaced his picture

    DESCRIBE(ChatProfile, PlayerName, StatusMessage, ProfileIconChanged)
};

/// What one player can write to another.
enum class FriendMessageType
{
    ChatMessage,
    FriendRequest,
    FriendResponse,
    PartyRequest,
    PartyResponse,
    FriendRemove
};
ENUMERATION(FriendMessageType, ChatMessage, FriendRequest, FriendResponse, PartyRequest, PartyResponse, FriendRemove)

/// The whole text of a private message.
struct ChatMessageContainer : Envelope<FriendMessageType>
{
    bool IsPersistent = false; ///< the service may keep it

    DESCRIBE_AFTER(Envelope<FriendMessageType>, ChatMessageContainer, IsPersistent)
};

/// A line of a conversation: one that was written, or one that tells of an invitation or an answer.
struct ChatPrivateMessage
{
    static constexpr auto KIND = FriendMessageType::ChatMessage;

    std::string Body;
    std::string SenderPlayerId;
    std::string RecipientPlayerId;
    std::string MessageType = EnumName(KIND); ///< what it tells of
    std::string PartyData;                    ///< the id of the party to which it invites

    FriendMessageType GetMessageType() const { return EnumValue<FriendMessageType>(MessageType).value_or(KIND); }

    DESCRIBE(ChatPrivateMessage, Body, SenderPlayerId, RecipientPlayerId, MessageType, PartyData)
};

/// Asks a player to become a friend.
struct ChatFriendRequest
{
    static constexpr auto KIND = FriendMessageType::FriendRequest;

    std::string SenderPlayerId;
    std::string SenderPlayerName;
    std::string RecipientPlayerId;
    std::string RecipientPlayerName;

    DESCRIBE(ChatFriendRequest, SenderPlayerId, SenderPlayerName, RecipientPlayerId, RecipientPlayerName)
};

/// Answers that.
struct ChatFriendResponse
{
    static constexpr auto KIND = FriendMessageType::FriendResponse;

    std::string SenderPlayerId;
    std::string RecipientPlayerId;
    bool IsAccepted = false;

    DESCRIBE(ChatFriendResponse, SenderPlayerId, RecipientPlayerId, IsAccepted)
};

/// Invites a friend to a party.
struct ChatPartyRequest
{
    static constexpr auto KIND = FriendMessageType::PartyRequest;

    std::string SenderPlayerId;
    std::string RecipientPlayerId;
    std::string PartyId;

    DESCRIBE(ChatPartyRequest, SenderPlayerId, RecipientPlayerId, PartyId)
};

/// Answers that.
struct ChatPartyResponse
{
    static constexpr auto KIND = FriendMessageType::PartyResponse;

    std::string SenderPlayerId;
    std::string RecipientPlayerId;
    bool IsAccepted = false;

    DESCRIBE(ChatPartyResponse, SenderPlayerId, RecipientPlayerId, IsAccepted)
};

/// Ends a friendship.
struct ChatFriendRemove
{
    static constexpr auto KIND = FriendMessageType::FriendRemove;

    std::string SenderPlayerId;
    std::string RecipientPlayerId;

    DESCRIBE(ChatFriendRemove, SenderPlayerId, RecipientPlayerId)
};
