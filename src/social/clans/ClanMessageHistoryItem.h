#pragma once

#include "social/records/ClanMessages.h"

struct Clan;
struct ClanMember;

/// A line of a clan's chat, as the player reads it.
struct ClanMessageHistoryItem
{
    using Line = std::optional<ClanMessageHistoryItem>;

    /// The line that a message becomes, with the names and values that the clan has now; none when its writer's role
    /// doesn't let him say that.
    static Line Of(const ClanTextMessage& message, const ClanMember& writer, const Clan& clan);
    static Line Of(const ClanPlayerUpdateMessage& message, const ClanMember& writer, const Clan& clan);
    static Line Of(const ClanRequestMessage& message, const ClanMember& writer, const Clan& clan);
    static Line Of(const ClanResponseMessage& message, const ClanMember& writer, const Clan& clan);
    static Line Of(const ClanSettingsUpdatedMessage& message, const ClanMember& writer, const Clan& clan);

    std::string SenderPlayerId; ///< whom it is from, or about
    std::string SenderName;
    std::string Body;
    ClanMessageType MessageType = ClanMessageType::TextMessage;
};
