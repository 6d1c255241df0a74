/*
 * Turns the messages of a clan's channel into lines for its chat, one overload of Of for each
 * kind. Except for requests, an overload first checks that the writer, as the clan lists him, may
 * say this, and gives no line otherwise. The checks compare roles by their order, so ClanRole must
 * keep Member below Officer.
 */
#include "social/clans/ClanMessageHistoryItem.h"

#include "core/text/GUIUtil.h"
#include "core/text/LocalisationManager.h"
#include "social/clans/Clan.h"

using Texts = LocalisationManager;
using Line = ClanMessageHistoryItem::Line;

/// What somebody is called; of one who is gone, only the message tells.
static const std::string& NameOf(const std::string& playerId, const std::string& toldName, const Clan& clan)
{
    // The reference that comes back points into the clan or the message, so both must outlive it.
    const auto* member = clan.ClanMembers.Find(playerId);
    return member ? member->PlayerName : toldName;
}

Line ClanMessageHistoryItem::Of(const ClanTextMessage& message, const ClanMember& writer, const Clan&)
{
    if (writer.Role < ClanRole::Member)
        return {};
    return {{writer.PlayerId, writer.PlayerName, message.Body, message.KIND}};
}

static std::string TextOf(const ClanPlayerUpdateMessage& update, const std::string& name, const std::string& writerName)
{
    switch (update.UpdateType)
    {
    case ClanPlayerUpdateType::Promoted:
        return Texts::Get("mainmenu.clans.msg.promoted", name, GUIUtil::FormatClanRole(update.MemberType), writerName);
    case ClanPlayerUpdateType::Demoted:
        return Texts::Get("mainmenu.clans.msg.demoted", name, GUIUtil::FormatClanRole(update.MemberType), writerName);
    case ClanPlayerUpdateType::Kicked:
        return Texts::Get("mainmenu.clans.msg.kicked", name, writerName);
    case ClanPlayerUpdateType::Left:
        return Texts::Get("mainmenu.clans.msg.left", name);
    }
    // Any value but the four above ends here and still makes a line.
    return Texts::Get("mainmenu.clans.msg.unknown");
}

Line ClanMessageHistoryItem::Of(const ClanPlayerUpdateMessage& message, const ClanMember& writer, const Clan& clan)
{
    const bool isLeaving = message.UpdateType == ClanPlayerUpdateType::Left;
    // One can only say of oneself that one has left, at whatever role; the other updates need an
    // Officer. So a Member's word that he has left makes a line, but his word that another was
    // kicked makes none.
    if (isLeaving ? message.PlayerId != writer.PlayerId : writer.Role < ClanRole::Officer)
        return {};
    const auto& name = isLeaving ? writer.PlayerName : NameOf(message.PlayerId, message.PlayerName, clan);
    return {{message.PlayerId, name, TextOf(message, name, writer.PlayerName), message.KIND}};
}

Line ClanMessageHistoryItem::Of(const ClanRequestMessage& message, const ClanMember& writer, const Clan&)
{
    const auto& name = writer.PlayerName;
    return {{writer.PlayerId, name, Texts::Get("mainmenu.clans.msg.x_requested_to_join", name), message.KIND}};
}

Line ClanMessageHistoryItem::Of(const ClanResponseMessage& message, const ClanMember& writer, const Clan& clan)
{
    // When the requester writes the answer himself, it tells of his arrival: a Member may do that,
    // and IsAccepted plays no part. An answer about somebody else needs an Officer.
    const bool isArrival = message.RequestingPlayerId == writer.PlayerId;
    if (writer.Role < (isArrival ? ClanRole::Member : ClanRole::Officer))
        return {};
    const auto* key = isArrival            ? "mainmenu.clans.msg.joined"
                      : message.IsAccepted ? "mainmenu.clans.msg.x_request_accepted"
                                           : "mainmenu.clans.msg.x_request_rejected";
    const auto& name =
        isArrival ? writer.PlayerName : NameOf(message.RequestingPlayerId, message.RequestingPlayerName, clan);
    return {{message.RequestingPlayerId, name, Texts::Get(key, name), message.KIND}};
}

Line ClanMessageHistoryItem::Of(const ClanSettingsUpdatedMessage& message, const ClanMember& writer, const Clan& clan)
{
    if (writer.Role < ClanRole::Officer)
        return {};
    const auto& name = writer.PlayerName;
    std::string body;
    // Only the flags come from the message, the values from the clan as it is now: after two quick
    // changes of the motto, both lines may show the second. Two flags give a body of two rows.
    if (message.MottoChanged)
        body += Texts::Get("mainmenu.clans.msg.changed_motto", name, clan.Motto) + '\n';
    if (message.TypeChanged)
        body +=
            Texts::Get("mainmenu.clans.msg.changed_clan_type", name, GUIUtil::FormatClanInviteType(clan.InviteType)) +
            '\n';
    if (message.MedalsRequiredChanged)
        body += Texts::Get("mainmenu.clans.msg.changed_medals", name, clan.MedalsRequired) + '\n';
    return {{writer.PlayerId, name, body, message.KIND}};
}
