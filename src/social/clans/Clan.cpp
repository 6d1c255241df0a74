#include "social/clans/Clan.h"

void Clan::Update(const Models::ApiClan& record)
{
    Id = record.Id.value_or("");
    Name = record.Name.value_or("");
    Motto = record.Motto.value_or("");
    InviteType = EnumValue<ClanInviteType>(record.InviteType.value_or(""), true).value_or(ClanInviteType::Closed);
    MedalsRequired = record.MedalsRequired;
    Medals = record.Medals;
    MaxMembers = record.MaxMembers;

    ClanMembers.clear();
    for (const auto& row : record.ClanMembers)
    {
        const auto id = row->PlayerId.value_or("");
        const auto role = EnumValue<ClanRole>(row->Role.value_or(""), true).value_or(ClanRole::None);
        ClanMembers[id] = {id, row->PlayerName.value_or(""), role, row->Medals.value_or(""),
                           row->CountryCode.value_or("")};
    }
}

ClanRole Clan::GetMemberRole(std::string_view playerId) const
{
    const auto* member = ClanMembers.Find(playerId);
    return member ? member->Role : ClanRole::None;
}

static std::vector<ClanMember> WithRoles(const Clan& clan, ClanRole least, ClanRole most)
{
    std::vector<ClanMember> found;
    for (const auto& [id, member] : clan.ClanMembers)
        if (member.Role >= least && member.Role <= most)
            found.push_back(member);
    return found;
}

std::vector<ClanMember> Clan::GetMembers() const
{
    return WithRoles(*this, ClanRole::Member, ClanRole::Leader);
}

std::vector<ClanMember> Clan::GetPendingMembers() const
{
    return WithRoles(*this, ClanRole::Pending, ClanRole::Pending);
}
