#include "social/clans/ClanMessageHistoryItem.h"

#include "core/text/LocalisationManager.h"
#include "social/clans/Clan.h"

using Texts = LocalisationManager;

ClanMessageHistoryItem ClanMessageHistoryItem::Of(const ClanTextMessage& message)
{
    return {message.SenderPlayerId, message.SenderPlayerName, message.Body, message.KIND};
}

static std::string TextOf(const ClanPlayerUpdateMessage& update)
{
    const auto& name = update.PlayerName;
    switch (update.UpdateType)
    {
    case ClanPlayerUpdateType::Promoted:
        return Texts::Get("mainmenu.clans.msg.promoted", name, update.MemberType, update.SenderPlayerName);
    case ClanPlayerUpdateType::Demoted:
        return Texts::Get("mainmenu.clans.msg.demoted", name, update.MemberType, update.SenderPlayerName);
    case ClanPlayerUpdateType::Kicked:
        return Texts::Get("mainmenu.clans.msg.kicked", name, update.SenderPlayerName);
    case ClanPlayerUpdateType::Left:
        return Texts::Get("mainmenu.clans.msg.left", name);
    }
    return "Oh dear, an unknown player update was received.";
}

ClanMessageHistoryItem ClanMessageHistoryItem::Of(const ClanPlayerUpdateMessage& message)
{
    return {message.PlayerId, message.PlayerName, TextOf(message), message.KIND};
}

ClanMessageHistoryItem ClanMessageHistoryItem::Of(const ClanRequestMessage& message)
{
    const auto& name = message.RequestingPlayerName;
    return {message.RequestingPlayerId, name, Texts::Get("mainmenu.clans.msg.x_requested_to_join", name), message.KIND};
}

ClanMessageHistoryItem ClanMessageHistoryItem::Of(const ClanResponseMessage& message)
{
    const auto* key = message.SenderPlayerId == message.RequestingPlayerId ? "mainmenu.clans.msg.joined"
                      : message.IsAccepted                                 ? "mainmenu.clans.msg.x_request_accepted"
                                                                           : "mainmenu.clans.msg.x_request_rejected";
    const auto& name = message.RequestingPlayerName;
    return {message.RequestingPlayerId, name, Texts::Get(key, name), message.KIND};
}

ClanMessageHistoryItem ClanMessageHistoryItem::Of(const ClanSettingsUpdatedMessage& message, const Clan& clan)
{
    const auto& name = message.PlayerName;
    std::string body;
    if (message.MottoChanged)
        body += Texts::Get("mainmenu.clans.msg.changed_motto", name, clan.Motto) + '\n';
    if (message.TypeChanged)
        body += Texts::Get("mainmenu.clans.msg.changed_clan_type", name, clan.InviteType) + '\n';
    if (message.MedalsRequiredChanged)
        body += Texts::Get("mainmenu.clans.msg.changed_medals", name, clan.MedalsRequired) + '\n';
    return {message.SenderPlayerId, name, body, message.KIND};
}
