#pragma once

#include "engine/base/OrderedMap.h"
#include "web/records/Clans.h"
#include "web/records/RecordEnumerations.h"

/// A player in a clan, or one who waits to be let in.
struct ClanMember
{
    std::string PlayerId;
    std::string PlayerName;
    ClanRole Role = ClanRole::None;
    std::string Medals;      ///< a number, as the web API writes it
    std::string CountryCode; ///< may be empty
};

/// A clan with all who are in it.
struct Clan
{
    explicit Clan(const Models::ApiClan& record) { Update(record); }

    /// Takes all that the web API says of it.
    void Update(const Models::ApiClan& record);

    /// What a player is in it; None for a stranger.
    ClanRole GetMemberRole(std::string_view playerId) const;
    bool IsPendingMember(std::string_view playerId) const { return GetMemberRole(playerId) == ClanRole::Pending; }

    /// Whether its motto and the terms for joining it are these.
    bool HasTerms(std::string_view motto, ClanInviteType inviteType, int32_t medalsRequired) const
    {
        return motto == Motto && inviteType == InviteType && medalsRequired == MedalsRequired;
    }

    /// Those who have been let in, and those who wait for that.
    std::vector<ClanMember> GetMembers() const;
    std::vector<ClanMember> GetPendingMembers() const;

    std::string Id;
    std::string Name;
    int32_t Medals = 0;
    int32_t MaxMembers = 0;
    std::string Motto;
    int32_t MedalsRequired = 0; ///< to join
    ClanInviteType InviteType = ClanInviteType::Open;
    OrderedMap<std::string, ClanMember> ClanMembers; ///< by their ids; also those who wait
};
