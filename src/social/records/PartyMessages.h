#pragma once

#include "net/protocol/MatchEnumerations.h"
#include "social/records/Envelope.h"

/// What goes over the channels of a party.
enum class PartyMessageType
{
    ChatMessage,
    PartyEvent,
    PartyConfig
};
ENUMERATION(PartyMessageType, ChatMessage, PartyEvent, PartyConfig)

/// What can happen in a party.
enum class PartyEventType
{
    Joined,
    Left,
    ConfigChanged,
    Starting
};
ENUMERATION(PartyEventType, Joined, Left, ConfigChanged, Starting)

/// What a line of a party's chat is: written by a member, or telling of something.
enum class PartyChatMessageType
{
    Normal,
    PlayerJoined,
    PlayerLeft,
    ConfigUpdated
};
ENUMERATION(PartyChatMessageType, Normal, PlayerJoined, PlayerLeft, ConfigUpdated)

/// The whole text of a message on one of those channels.
using PartyMessageContainer = Envelope<PartyMessageType>;

/// A line of a party's chat.
struct PartyChatMessage
{
    static constexpr auto KIND = PartyMessageType::ChatMessage;

    std::string MessageType;
    std::string SenderPlayerId;
    std::string ChatMessage;

    auto GetChatMessageType() const { return Extensions::ToEnum<PartyChatMessageType>(MessageType); }

    DESCRIBE(PartyChatMessage, MessageType, SenderPlayerId, ChatMessage)
};

/// Something that a member has done.
struct PartyEvent
{
    static constexpr auto KIND = PartyMessageType::PartyEvent;

    std::string EventType;
    std::string SenderPlayerId;
    std::string SenderPlayerName;

    auto GetPartyEventType() const { return Extensions::ToEnum<PartyEventType>(EventType); }

    DESCRIBE(PartyEvent, EventType, SenderPlayerId, SenderPlayerName)
};

/// Who leads a party, and what it is going to play.
struct PartyConfig
{
    static constexpr auto KIND = PartyMessageType::PartyConfig;

    std::string HostId;
    bool IsPublic = false;                             ///< others may come into its match
    std::string GameMode = EnumName(::GameMode::None); ///< None for any
    std::string MapId;                                 ///< empty for any
    bool IsRandomGameMode = false;
    bool IsRandomMap = false;
    std::string Region; ///< of the room service

    auto GetGameMode() const { return EnumValue<::GameMode>(GameMode).value_or(::GameMode::None); }

    DESCRIBE(PartyConfig, HostId, IsPublic, GameMode, MapId, IsRandomGameMode, IsRandomMap, Region)
};

/// A member of a party.
struct PartyPlayer
{
    std::string PlayerId;
    std::string PlayerName;

    DESCRIBE(PartyPlayer, PlayerId, PlayerName)
};

/// All of them, as the host has them in his table.
struct PartyPlayerContainer
{
    std::vector<PartyPlayer> PartyPlayers;

    DESCRIBE(PartyPlayerContainer, PartyPlayers)
};

/// A line for a whole group.
struct PartyGroupMessage
{
    std::string Body;
    std::string SenderPlayerId;

    DESCRIBE(PartyGroupMessage, Body, SenderPlayerId)
};
