/*
 * Shows a clan and carries the player's wishes about it to the clan manager. The clan is either
 * the player's own, taken from the manager, or one fetched through the web client; Setup keeps it
 * and derives the buttons from the player's role. Joining, leaving and changing terms each open
 * the shared progress window and return at once, and the matching event handler closes it later.
 * Those events can also concern other players, so the handlers refresh first and then decide
 * whether the outcome is the player's to see.
 */
#include "social/clans/screens/ClanProfileUIViewController.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "menus/dock/DockNavUIViewController.h"
#include "profile/leaderboards/LeaderboardUIViewController.h"
#include "social/clans/ClanManager.h"
#include "social/clans/screens/ClanMembersUIItem.h"
#include "social/clans/screens/ClanSummaryUIItem.h"
#include "social/clans/screens/ClanTermsUIItem.h"
#include "social/clans/screens/ClanUIViewController.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"

using Self = ClanProfileUIViewController;

static ProgressModalUIViewController& Progress()
{
    return *ProgressModalUIViewController::Instance();
}

static PopupModalUIViewController& Popup()
{
    return *PopupModalUIViewController::Instance();
}

void ClanProfileUIViewController::OnStart()
{
    BaseUIViewController::OnStart();
    if (!ClanManager::IsInitialized())
        return;

    auto& clans = *ClanManager::Instance();
    clans.ClanJoinedEvent.Add(this, &Self::OnClanJoined);
    clans.ClanLeftEvent.Add(this, &Self::OnClanLeft);
    clans.ClanSettingsUpdatedEvent.Add(this, &Self::OnSettingsUpdated);
    // The success flag is ignored, since Refresh reads the manager's current clan: after a failure
    // it draws what is still true.
    for (auto* event : {&clans.ClanMemberPromotedEvent, &clans.ClanMemberDemotedEvent, &clans.ClanMemberKickedEvent})
        event->Add(this, [this](bool, const auto&) { Refresh(); });
}

// Showing.

/// Tells that a clan isn't there, and takes it off the leaderboard that may have led to it.
static void OnLoadingFailed()
{
    const auto tell = [] {
        Progress().Close();
        Popup().ShowMessage(LocalisationManager::Get("window.clan_profile.error_loading"));
    };
    GameDataManager::IsLeaderboardDirty = true;
    const auto boards = LeaderboardUIViewController::Instance();
    // With the leaderboard on screen, the progress window stays until the new boards have been
    // asked for and answered, whatever the result. Otherwise the player is told at once.
    if (!boards || !boards->IsShown())
        return tell();
    GameDataManager::UpdateLeaderboards([boards, tell](bool) {
        // Tested again because the leaderboard may be gone by the time the answer comes.
        if (boards)
            boards->RefreshClanLeaderboard();
        tell();
    });
}

void ClanProfileUIViewController::ViewClan(const std::string& clanId)
{
    // The player's own clan is already at hand, so it opens without a request or a progress
    // window.
    if (const auto own = ClanManager::Instance()->CurrentClan(); own && own->Id == clanId)
        return Show(own);

    Progress().Open(LocalisationManager::Get("window.clan_profile.loading_clan"));
    // Holds a reference to the window rather than relying on it to live: it is tested when the
    // answer arrives.
    const auto onFound = [self = Instance()](const std::shared_ptr<Models::ClanSearchResult>& result) {
        // The clan's id serves as its tag in this search. An answer without clans counts as a
        // failure like a failed request, and of several the first is taken.
        if (result->Clans.empty())
            return OnLoadingFailed();
        Progress().Close();
        if (self)
            self->Show(std::make_shared<Clan>(*result->Clans.front()));
    };
    WebClient::SearchClanWithTag(clanId, onFound, [](const WebRequestError&) { OnLoadingFailed(); });
}

void ClanProfileUIViewController::Show(const std::shared_ptr<Clan>& clan)
{
    Setup(clan);
    // The panel may still be open from the clan shown before, with that clan's terms in it;
    // OnSettings fills it anew.
    OnCloseSettings();
    Open();
    m_Members->Object().GetAbove<ScrollView>()->SetPosition({0, 1});
}

void ClanProfileUIViewController::Setup(const std::shared_ptr<Clan>& clan)
{
    // The join and settings buttons, FindObstacle and Refresh all work on this clan later, so it
    // must be set before any of them is used.
    m_ClanData = clan;
    const auto members = clan->GetMembers();
    m_Summary->Show(*clan, Format("{0}/{1}", members.size(), clan->MaxMembers));
    m_MedalRequirements->SetText(LocalisationManager::Get("window.clan_profile.medals_required", clan->MedalsRequired));
    m_TagLabel->SetText(LocalisationManager::Get("window.clan_profile.tag", clan->Id));
    m_Members->Show(members);

    const auto role = clan->GetMemberRole(GameDataManager::PlayerId);
    // Hidden for a player whom the clan already lists, and for everyone when the clan is closed.
    // Medals and free places are not looked at here but in FindObstacle, when the button is
    // pressed.
    m_JoinButton->SetActive(!clan->ClanMembers.Contains(GameDataManager::PlayerId) &&
                            clan->InviteType != ClanInviteType::Closed);
    m_JoinButtonText->SetText(LocalisationManager::Get(clan->InviteType == ClanInviteType::InviteOnly
                                                           ? "window.clan_profile.button_send_request"
                                                           : "window.clan_profile.button_join"));
    // These comparisons rely on the order of ClanRole: whoever may see the settings must rank at
    // least as officer, while leaving and messages need only a member.
    m_SettingsButton->SetActive(role >= ClanRole::Officer);
    m_LeaveButton->SetActive(role >= ClanRole::Member);
    m_MessagesButton->SetActive(role >= ClanRole::Member);
}

void ClanProfileUIViewController::Refresh()
{
    // Compares ids, not pointers, because the shown clan may be a separate copy from a search.
    // Another clan stays as it is, and so does the view when the player has no clan.
    if (const auto own = ClanManager::Instance()->CurrentClan(); own && m_ClanData && own->Id == m_ClanData->Id)
        Setup(own);
}

// Joining and leaving.

std::string ClanProfileUIViewController::FindObstacle() const
{
    const auto& clan = *m_ClanData;
    const auto medals = GameDataManager::Profile()->Medals;
    // The first obstacle found is the one told. A current clan comes first, whatever the other
    // clan's terms, with its own wording when the player is still waiting to be let in there.
    if (const auto own = ClanManager::Instance()->CurrentClan())
        return LocalisationManager::Get(own->IsPendingMember(GameDataManager::PlayerId)
                                            ? "window.clan_profile.join_error_2"
                                            : "window.clan_profile.join_error_1",
                                        own->Name);
    // A clan with 50 of 50 places taken is full; one with 49 goes on to the medals.
    if (std::ssize(clan.ClanMembers) >= clan.MaxMembers)
        return LocalisationManager::Get("window.clan_profile.join_error_full", clan.Name);
    // The requirement itself is enough: for 300 medals required, 300 pass and 299 give the
    // message.
    return medals < clan.MedalsRequired ? LocalisationManager::Get("window.clan_profile.join_error_no_medals",
                                                                   clan.MedalsRequired, clan.Name, medals)
                                        : "";
}

void ClanProfileUIViewController::OnJoin()
{
    if (const auto obstacle = FindObstacle(); !obstacle.empty())
        return Popup().ShowMessage(obstacle);
    Progress().Open(LocalisationManager::Get("window.clan_profile.sending_request"));
    // Keeps the player from asking twice while the answer is out. If joining fails, OnClanJoined
    // calls Setup, which decides on the button again.
    m_JoinButton->SetActive(false);
    ClanManager::Instance()->JoinClan(m_ClanData->Id);
}

void ClanProfileUIViewController::OnClanJoined(bool isDone, const std::string& playerId)
{
    // Comes before the test below, since another player's joining changes the member list as well.
    Refresh();
    if (!IsShown() || playerId != GameDataManager::PlayerId)
        return;

    Progress().Close();
    if (!isDone)
    {
        Log::Info("Failed to join clan.");
        Setup(m_ClanData); // he may try again
        return Popup().ShowMessage(LocalisationManager::Get("window.clan_profile.join_request_failed"));
    }
    // A found clan may list its members from before the player joined, so the results are dropped.
    ClanUIViewController::Instance()->ClearClanSearchResults();
    ClanUIViewController::Instance()->OnMyClansPressed();
}

void ClanProfileUIViewController::OnLeave()
{
    // Runs only when the player confirms; until then nothing is sent and no progress window opens.
    const auto leave = [] {
        Progress().Open(LocalisationManager::Get("window.clan_profile.leaving_clan"));
        ClanManager::Instance()->LeaveClan();
    };
    Popup().ShowMessage(LocalisationManager::Get("window.clan_profile.leave_message"), leave, {}, PopupStyle::OkCancel);
}

void ClanProfileUIViewController::OnClanLeft(bool isDone, const std::string& playerId)
{
    Refresh();
    // A success counts only for the player himself, but a failure goes on whichever id it carries:
    // (true, another) stops here, while (false, another) and (true, own) pass.
    if (!IsShown() || (isDone && playerId != GameDataManager::PlayerId))
        return;

    Progress().Close();
    if (!isDone)
    {
        Log::Error("Failed to leave clan.");
        return Popup().ShowMessage(LocalisationManager::Get("window.clan_profile.leave_request_failed"));
    }
    ClanUIViewController::Instance()->ClearClanSearchResults();
    DockNavUIViewController::Instance()->OpenView(ClanUIViewController::Instance());
    Close();
}

// The terms.

void ClanProfileUIViewController::OnSettings()
{
    m_SettingsPanel->SetActive(true);
    m_Terms->Show(m_ClanData->Motto, m_ClanData->MedalsRequired, m_ClanData->InviteType);
}

void ClanProfileUIViewController::OnCloseSettings()
{
    m_SettingsPanel->SetActive(false);
}

void ClanProfileUIViewController::OnAcceptChanges()
{
    if (!m_Terms->CheckMotto())
        return;

    const auto own = ClanManager::Instance()->CurrentClan();
    const auto motto = m_Terms->Motto();
    const auto type = m_Terms->InviteType();
    // The number set by the step buttons. Unlike ReadMedals, this doesn't look at the text in the
    // field, so it can't fail.
    const auto medals = m_Terms->MedalsRequired();
    OnCloseSettings();
    // Terms that the clan already has cause no request, so no progress window may open either: no
    // event would come to close it.
    if (!own || own->HasTerms(motto, type, medals))
        return;
    Progress().Open(LocalisationManager::Get("window.clan_profile.update_progress"));
    ClanManager::Instance()->UpdateClanSettings(motto, type, medals);
}

void ClanProfileUIViewController::OnSettingsUpdated(bool isDone, const std::shared_ptr<Clan>&)
{
    Refresh();
    // The progress window is shared with other screens, so it is left alone when this one isn't
    // shown.
    if (IsShown())
        Progress().Close();
    if (!isDone)
        Log::Error("Failed to update clan settings.");
}

COMPONENT(ClanProfileUIViewController)
