#include "profile/career/CareerClanUIItem.h"

#include "core/text/GUIUtil.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "menus/common/WhileAlive.h"
#include "profile/career/CareerUIViewController.h"
#include "social/clans/ClanManager.h"
#include "social/clans/screens/ClanProfileUIViewController.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "web/cache/GameDataManager.h"

static constexpr ClanManager::MemberEvent ClanManager::*OUTCOMES[] = {
    &ClanManager::ClanMemberPromotedEvent, &ClanManager::ClanMemberDemotedEvent, &ClanManager::ClanMemberKickedEvent};

void CareerClanUIItem::Show(const Models::Profile& profile)
{
    const Clan clan(profile.Clan ? *profile.Clan : Models::ApiClan());
    m_PlayerId = profile.Id.value_or("");
    m_PlayerName = profile.Name.value_or("");
    m_ClanId = clan.Id;
    m_Role = clan.GetMemberRole(m_PlayerId);

    const auto clans = ClanManager::Instance();
    const bool isBelow =
        clans && clans->IsInSameClan(profile.Clan) && m_Role < clan.GetMemberRole(GameDataManager::PlayerId);
    m_ClanKickButton->SetActive(isBelow);
    m_ClanPromoteButton->SetActive(isBelow);
    m_ClanDemoteButton->SetActive(isBelow && m_Role != ClanRole::Member);

    const auto clanProfile = ClanProfileUIViewController::Instance();
    m_ViewClanButton->SetActive(!m_ClanId.empty() && clanProfile && !clanProfile->IsViewEnabled());
    m_ClanGroup->SetActive(!m_ClanId.empty());
    if (m_ClanId.empty())
        return;

    m_Emblem.Show(m_ClanId, m_ClanIconTexture);
    m_ClanName->SetText(clan.Name);
    m_ClanMemberType->SetText(m_Role < ClanRole::Member ? "" : GUIUtil::FormatClanRole(m_Role));
}

void CareerClanUIItem::OnEnable()
{
    Component::OnEnable();
    if (const auto clans = ClanManager::Instance())
        for (const auto outcome : OUTCOMES)
            (*clans.*outcome).Add(this, &CareerClanUIItem::OnActed);
}

void CareerClanUIItem::OnDisable()
{
    Component::OnDisable();
    if (const auto clans = ClanManager::Instance())
        for (const auto outcome : OUTCOMES)
            (*clans.*outcome).Remove(this, &CareerClanUIItem::OnActed);
}

void CareerClanUIItem::Confirm(std::string_view questionKey, void (CareerClanUIItem::*act)())
{
    PopupModalUIViewController::Instance()->ShowMessage(LocalisationManager::Get(questionKey, m_PlayerName),
                                                        WhileAlive(this, act), {}, PopupStyle::OkCancel);
}

void CareerClanUIItem::Act(Action action, std::string_view progressKey, std::string_view errorKey)
{
    m_ErrorKey = errorKey;
    ProgressModalUIViewController::Instance()->Open(LocalisationManager::Get(progressKey, m_PlayerName));
    (*ClanManager::Instance().*action)(m_PlayerId);
}

void CareerClanUIItem::OnActed(bool isDone, const std::shared_ptr<Clan>&)
{
    const auto errorKey = std::exchange(m_ErrorKey, {});
    if (errorKey.empty()) // it was none of this screen's doing
        return;

    ProgressModalUIViewController::Instance()->Close();
    if (isDone)
        return CareerUIViewController::Instance()->Close();
    PopupModalUIViewController::Instance()->ShowMessage(LocalisationManager::Get(errorKey, m_PlayerName));
}

void CareerClanUIItem::OnViewClan()
{
    CareerUIViewController::Instance()->Close();
    ClanProfileUIViewController::Instance()->ViewClan(m_ClanId);
}

void CareerClanUIItem::OnKickMember()
{
    Confirm("window.career.popup_kick_player", &CareerClanUIItem::Kick);
}

void CareerClanUIItem::Kick()
{
    Act(&ClanManager::KickClanMember, "window.career.popup_kick_player_progress", "window.career.popup_kick_error");
}

void CareerClanUIItem::OnDemoteMember()
{
    Act(&ClanManager::DemoteClanMember, "window.career.popup_demoting", "window.career.popup_demote_error");
}

void CareerClanUIItem::OnPromoteMember()
{
    if (m_Role == ClanRole::CoLeader)
        return Confirm("window.career.popup_promote", &CareerClanUIItem::PromoteToLeader);
    Act(&ClanManager::PromoteClanMember, "window.career.popup_promote_progress", "window.career.popup_promote_error");
}

void CareerClanUIItem::PromoteToLeader()
{
    Act(&ClanManager::PromoteClanMember, "window.career.popup_promoting_to_leader",
        "window.career.popup_promote_error");
}

COMPONENT(CareerClanUIItem)
