#pragma once

#include "social/records/ClanMessages.h"

struct Clan;

/// A line of a clan's chat, as the player reads it.
struct ClanMessageHistoryItem
{
    /// The line that a message becomes. That of new settings names the values that the clan has now.
    static ClanMessageHistoryItem Of(const ClanTextMessage& message);
    static ClanMessageHistoryItem Of(const ClanPlayerUpdateMessage& message);
    static ClanMessageHistoryItem Of(const ClanRequestMessage& message);
    static ClanMessageHistoryItem Of(const ClanResponseMessage& message);
    static ClanMessageHistoryItem Of(const ClanSettingsUpdatedMessage& message, const Clan& clan);

    std::string SenderPlayerId; ///< whom it is from, or about
    std::string SenderName;
    std::string Body;
    ClanMessageType MessageType = ClanMessageType::TextMessage;
};
