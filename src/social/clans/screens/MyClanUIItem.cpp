/*
 * Keeps the view of the player's clan in step with the clan manager. Events of the manager lead to
 * RefreshClanData, which redraws everything from the current clan; enabling the view does the same
 * and also fetches newer data. Answers to join requests, the withdrawal of the player's own
 * request and a chat reconnect go out from here, and their results come back as events.
 */
#include "social/clans/screens/MyClanUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "social/chat/ChatManager.h"
#include "social/clans/ClanManager.h"
#include "social/clans/screens/ClanCardRequestUIViewController.h"
#include "social/clans/screens/ClanMembersUIItem.h"
#include "social/clans/screens/ClanProfileUIViewController.h"
#include "social/clans/screens/ClanSummaryUIItem.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "web/cache/GameDataManager.h"

static constexpr float SECONDS_TO_CANCEL = 3; ///< a reconnect

void MyClanUIItem::OnCreate()
{
    Component::OnCreate();
    if (!ClanManager::IsInitialized())
        return;

    const auto refresh = [this](bool, const auto&) { RefreshClanData(); };
    auto& clans = *ClanManager::Instance();
    // The events need two loops because a braced list must have one element type: these carry a
    // player's id, while those below carry a clan.
    for (auto* event : {&clans.ClanJoinedEvent, &clans.ClanLeftEvent, &clans.ClanRequestAcceptedEvent,
                        &clans.ClanRequestRejectedEvent})
        event->Add(this, refresh);
    for (auto* event : {&clans.ClanSettingsUpdatedEvent, &clans.ClanMemberPromotedEvent, &clans.ClanMemberDemotedEvent,
                        &clans.ClanMemberKickedEvent})
        event->Add(this, refresh);

    clans.ClanChatConnectionEvent.Add(this, &MyClanUIItem::OnChatConnection);
    // Added besides the refresh above, as this event also answers a withdrawn request. It closes
    // the progress window that OnCancelClanRequestButton opened, and leaves it alone when another
    // player is meant or this view is hidden.
    clans.ClanLeftEvent.Add(this, [this](bool isOut, const std::string& playerId) {
        if (playerId != GameDataManager::PlayerId || !Object().IsActiveInHierarchy())
            return;
        ProgressModalUIViewController::Instance()->Close();
        if (!isOut)
            PopupModalUIViewController::Instance()->ShowMessage(
                LocalisationManager::Get("mainmenu.clans.my.cancel_failed"));
    });
}

void MyClanUIItem::OnEnable()
{
    Component::OnEnable();
    // The list of those who wait may still be open from the last time.
    OnCloseButton();
    RefreshClanData();
    const auto clans = ClanManager::Instance();
    m_ChatOffline->SetActive(!clans->IsChatEnabled());
    // The view is first drawn from what is known, then again when the fetch ends, with or without
    // success. The reference is tested because the view may be gone by then.
    if (const auto clan = clans->CurrentClan()) // its members have won medals meanwhile
        clans->RefreshClanData(clan->Id, [self = Ref(this)](bool) {
            if (self)
                self->RefreshClanData();
        });
}

void MyClanUIItem::OnChatConnection(bool isConnected)
{
    // The offline mark is kept right even while hidden, but the shared progress window is closed
    // only when this view is in sight.
    m_ChatOffline->SetActive(!isConnected);
    if (Object().IsActiveInHierarchy())
        ProgressModalUIViewController::Instance()->Close();
}

void MyClanUIItem::OnReconnectButtonPress()
{
    // With a connection already there, no change may follow that would close the progress window.
    if (ChatManager::Instance()->IsConnected())
        return;
    ProgressModalUIViewController::Instance()->Open(LocalisationManager::Get("mainmenu.clans.my.reconnecting"),
                                                    SECONDS_TO_CANCEL);
    ChatManager::Instance()->Connect(true);
}

void MyClanUIItem::RefreshClanData() const
{
    const auto clan = ClanManager::Instance()->CurrentClan();
    // Without a clan the labels keep their last text.
    if (!clan)
        return;

    // Those who wait have their own list and count, apart from the members counted in the summary.
    const auto pending = clan->GetPendingMembers();
    m_Summary->Show(*clan, std::to_string(clan->GetMembers().size()));
    m_PendingMembers->Show(pending);
    m_PendingMembersButtonLabel->SetText(LocalisationManager::Get("mainmenu.clans.my.x_pending", pending.size()));
    // Only an invite-only clan offers the list. It is filled above in any case, so it is up to
    // date when a request line in the chat opens it.
    m_PendingMembersButton->SetActive(clan->InviteType == ClanInviteType::InviteOnly);
    m_PendingMemberOverlayLabel->SetText(
        LocalisationManager::Get("mainmenu.clans.my.join_request_in_pending", clan->Name));
    // Covers the view while the player himself waits to be let in: the clan is already his current
    // one, though he isn't a member yet.
    m_PendingMemberOverlay->SetActive(clan->IsPendingMember(GameDataManager::PlayerId));
}

void MyClanUIItem::OnPendingMembersButton()
{
    m_PendingMembersOverlay->SetActive(true);
}

void MyClanUIItem::OnCloseButton()
{
    m_PendingMembersOverlay->SetActive(false);
}

void MyClanUIItem::SendClanResponse(const std::string& playerId, bool isAccepted)
{
    const auto clans = ClanManager::Instance();
    // Another officer may have answered meanwhile; then nothing is sent and the list stays open.
    // Using CurrentClan without a test relies on IsInClan being true only when there is one.
    if (!clans->IsInClan() || !clans->CurrentClan()->IsPendingMember(playerId))
        return;
    OnCloseButton();
    isAccepted ? clans->AcceptClanRequest(playerId) : clans->RejectClanRequest(playerId);
}

void MyClanUIItem::OnClanProfile()
{
    // Passes on the manager's own clan, so the profile opens without a search.
    if (const auto clan = ClanManager::Instance()->CurrentClan())
        ClanProfileUIViewController::Instance()->Show(clan);
}

void MyClanUIItem::OnRequestCards()
{
    ClanCardRequestUIViewController::Instance()->Open();
}

void MyClanUIItem::OnCancelClanRequestButton()
{
    const auto clans = ClanManager::Instance();
    // A player who has been let in since the overlay was drawn has no request left to withdraw, so
    // this must not go on to open the progress window.
    if (!clans->IsInClan() || !clans->CurrentClan()->IsPendingMember(GameDataManager::PlayerId))
        return;
    // Opened before the request goes out, so that even an answer given at once finds it open and
    // closes it.
    ProgressModalUIViewController::Instance()->Open(
        LocalisationManager::Get("mainmenu.clans.my.cancelling_clan_request"));
    clans->CancelClanRequest(GameDataManager::PlayerId);
}

COMPONENT(MyClanUIItem)
