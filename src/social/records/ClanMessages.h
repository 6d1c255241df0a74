#pragma once

#include "social/records/Envelope.h"
#include "web/records/RecordEnumerations.h"

/// What goes over the channels of a clan.
enum class ClanMessageType
{
    TextMessage = 1,
    PlayerUpdate,
    ClanRequest,
    ClanResponse,
    SettingsUpdated
};
ENUMERATION(ClanMessageType, TextMessage, PlayerUpdate, ClanRequest, ClanResponse, SettingsUpdated)

/// What can become of a member.
enum class ClanPlayerUpdateType
{
    Promoted = 1,
    Demoted,
    Kicked,
    Left
};
ENUMERATION(ClanPlayerUpdateType, Promoted, Demoted, Kicked, Left)

/// The whole text of a message on one of those channels.
using ClanMessageContainer = Envelope<ClanMessageType>;

/// A line that a member has written.
struct ClanTextMessage
{
    static constexpr auto KIND = ClanMessageType::TextMessage;

    std::string SenderPlayerId;
    std::string SenderPlayerName;
    std::string Body;

    DESCRIBE(ClanTextMessage, SenderPlayerId, SenderPlayerName, Body)
};

/// Tells what the sender has done to a member, who may be himself.
struct ClanPlayerUpdateMessage
{
    static constexpr auto KIND = ClanMessageType::PlayerUpdate;

    std::string SenderPlayerId;
    std::string SenderPlayerName;
    std::string PlayerId;
    std::string PlayerName;
    ClanRole MemberType{}; ///< the member's new role, or the last one of him who is gone
    ClanPlayerUpdateType UpdateType{};

    DESCRIBE(ClanPlayerUpdateMessage, SenderPlayerId, SenderPlayerName, PlayerId, PlayerName, MemberType, UpdateType)
};

/// Tells that its sender wants to join.
struct ClanRequestMessage
{
    static constexpr auto KIND = ClanMessageType::ClanRequest;

    std::string RequestingPlayerId;
    std::string RequestingPlayerName;

    DESCRIBE(ClanRequestMessage, RequestingPlayerId, RequestingPlayerName)
};

inline const std::string& SenderOf(const ClanRequestMessage& request)
{
    return request.RequestingPlayerId;
}

/// Answers that. Who has joined an open clan gives the answer himself.
struct ClanResponseMessage
{
    static constexpr auto KIND = ClanMessageType::ClanResponse;

    std::string SenderPlayerId;
    std::string RequestingPlayerId;
    std::string RequestingPlayerName;
    bool IsAccepted = false;

    DESCRIBE(ClanResponseMessage, SenderPlayerId, RequestingPlayerId, RequestingPlayerName, IsAccepted)
};

/// Tells which of the clan's settings the sender has changed.
struct ClanSettingsUpdatedMessage
{
    static constexpr auto KIND = ClanMessageType::SettingsUpdated;

    std::string SenderPlayerId;
    std::string PlayerName;
    bool MottoChanged = false;
    bool TypeChanged = false;
    bool MedalsRequiredChanged = false;

    DESCRIBE(ClanSettingsUpdatedMessage, SenderPlayerId, PlayerName, MottoChanged, TypeChanged, MedalsRequiredChanged)
};
