/*
 * Copies a clan's data into labels; the member count comes as finished text because callers word
 * it differently, such as 12/50 in the profile and 12 in the player's own clan view.
 */
#include "social/clans/screens/ClanSummaryUIItem.h"

#include "core/text/GUIUtil.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "social/clans/Clan.h"

void ClanSummaryUIItem::Show(const Clan& clan, std::string memberCount) const
{
    m_NameLabel->SetText(clan.Name);
    m_MottoLabel->SetText(clan.Motto);
    m_ScoreLabel->SetText(std::to_string(clan.Medals));
    m_MemberCountLabel->SetText(std::move(memberCount));
    m_ClanTypeLabel->SetText(GUIUtil::FormatClanInviteType(clan.InviteType));
}

COMPONENT(ClanSummaryUIItem)
