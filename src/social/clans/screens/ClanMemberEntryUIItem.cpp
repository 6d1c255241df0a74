/*
 * Fills one row of a member list and passes its buttons on. The row keeps just the player's id,
 * which selecting, accepting and rejecting use later. Answers go through the MyClanUIItem above
 * it, which checks that the request still stands.
 */
#include "social/clans/screens/ClanMemberEntryUIItem.h"

#include "core/text/GUIUtil.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "profile/career/CareerUIViewController.h"
#include "profile/pictures/Flags.h"
#include "social/clans/ClanManager.h"
#include "social/clans/screens/MyClanUIItem.h"
#include "social/common/PortraitUIItem.h"
#include "web/cache/GameDataManager.h"

void ClanMemberEntryUIItem::Setup(int rank, const ClanMember& member)
{
    const bool isPending = member.Role == ClanRole::Pending;
    m_PlayerId = member.PlayerId;
    m_MemberRank->SetText(Format("{0}.", rank));
    m_MemberName->SetText(member.PlayerName);
    m_MemberType->SetText(isPending ? "" : GUIUtil::FormatClanRole(member.Role));
    m_MemberMedals->SetText(member.Medals);
    m_MemberAvatar->Show(member.PlayerId);
    // Rows are used again for other players, so the flag has to be switched back on as well as
    // off.
    m_MemberFlag->Object().SetActive(!member.CountryCode.empty());
    if (!member.CountryCode.empty())
        m_MemberFlag->SetPicture(FlagOf(member.CountryCode));

    const auto clan = ClanManager::Instance()->CurrentClan();
    // The buttons need both a waiting member and a player who ranks as officer or higher in his
    // current clan. The comparison relies on the order of ClanRole, and the test of the clan must
    // come before its use.
    m_ResponseButtons->SetActive(isPending && clan &&
                                 clan->GetMemberRole(GameDataManager::PlayerId) >= ClanRole::Officer);
}

void ClanMemberEntryUIItem::OnSelect()
{
    CareerUIViewController::Instance()->SetPlayerId(m_PlayerId);
    CareerUIViewController::Instance()->Open();
}

void ClanMemberEntryUIItem::OnAcceptButton()
{
    Object().GetAbove<MyClanUIItem>()->SendClanResponse(m_PlayerId, true);
}

void ClanMemberEntryUIItem::OnRejectButton()
{
    Object().GetAbove<MyClanUIItem>()->SendClanResponse(m_PlayerId, false);
}

COMPONENT(ClanMemberEntryUIItem)
