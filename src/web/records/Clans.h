#pragma once

#include "web/records/Record.h"

namespace Velunor::Api::Models
{
/// A player in a clan, or one who wants to join it.
struct ApiClanMember
{
    std::optional<std::string> PlayerId;
    std::optional<std::string> Role;     ///< a ClanRole
    std::optional<std::string> JoinTime; ///< only travels
    std::optional<std::string> PlayerName;
    std::optional<std::string> Medals; ///< the service sends this number as a text
    std::optional<std::string> CountryCode;

    DESCRIBE(ApiClanMember, PlayerId, Role, JoinTime, PlayerName, Medals, CountryCode)
};

/// A clan.
struct ApiClan
{
    std::optional<std::string> Id;
    std::optional<std::string> Name;
    std::optional<std::string> Motto;
    int32_t MedalsRequired = 0;            ///< to join
    std::optional<std::string> InviteType; ///< a ClanInviteType
    int32_t Medals = 0;
    int32_t MaxMembers = 0;
    ListOf<ApiClanMember> ClanMembers;

    DESCRIBE(ApiClan, Id, Name, Motto, MedalsRequired, InviteType, Medals, MaxMembers, ClanMembers)
};

/// The clans that a search found.
struct ClanSearchResult
{
    ListOf<ApiClan> Clans;

    DESCRIBE(ClanSearchResult, Clans)
};

/// A clan in short, and what the player is in it.
struct ClanDataCompact
{
    std::optional<std::string> ClanId;     ///< only travels
    std::optional<std::string> ClanName;   ///< only travels
    std::optional<std::string> MemberType; ///< only travels

    DESCRIBE(ClanDataCompact, ClanId, ClanName, MemberType)
};
}
