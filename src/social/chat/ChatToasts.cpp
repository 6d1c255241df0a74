#include "social/chat/ChatToasts.h"

#include "core/flow/GameManager.h"
#include "core/text/LocalisationManager.h"
#include "menus/dock/DockNavUIViewController.h"
#include "menus/matchmaking/MatchmakingUIViewController.h"
#include "social/chat/ChatManager.h"
#include "social/friends/MessengerUIViewController.h"
#include "social/party/PartyManager.h"
#include "ui/modals/ToasterNotificationUIController.h"

static constexpr float MESSAGE_SECONDS = 2;
static constexpr float FRIENDSHIP_SECONDS = 3;
static constexpr float INVITATION_SECONDS = 5;
static constexpr float LONGEST_CANCEL = 10; // seconds that the way out of matchmaking may take

static void Show(std::string_view titleKey, std::string_view key, const std::string& name, float seconds,
                 std::function<void()> onActivate = {})
{
    ToasterNotificationUIController::Instance()->ShowNotification({.Title = LocalisationManager::Get(titleKey),
                                                                   .Body = LocalisationManager::Get(key, name),
                                                                   .OnActivate = std::move(onActivate),
                                                                   .DisplayTime = seconds});
}

void ChatToasts::ShowMessageFrom(const std::string& name)
{
    Show("toast.friends", "toast.message_from", name, MESSAGE_SECONDS, [] {
        if (GameManager::IsMenu())
            DockNavUIViewController::Instance()->OpenView(MessengerUIViewController::Instance());
    });
}

void ChatToasts::ShowFriendship(std::string_view key, const std::string& name)
{
    Show("mainmenu.friends.notif.title", key, name, FRIENDSHIP_SECONDS);
}

/// Shows the party's page, for which a search for a match has to end.
static void GoToParty()
{
    const auto matchmaking = MatchmakingUIViewController::Instance();
    const auto isBack = [matchmaking] { return !matchmaking || !matchmaking->Cancelling(); };
    const auto open = [isBack] {
        if (isBack() && GameManager::IsMenu())
            DockNavUIViewController::Instance()->GoToParty();
    };
    if (!matchmaking || !matchmaking->IsShown())
        return open();

    matchmaking->OnCancelButtonPressed();
    GameManager::Instance()->InvokeWhenReady(open, isBack, {}, 0, LONGEST_CANCEL);
}

void ChatToasts::ShowInvitation(const std::string& friendId, const std::string& name, const std::string& partyId)
{
    Show("mainmenu.party.notif.invite_title", "mainmenu.party.notif.invite", name, INVITATION_SECONDS, [=] {
        Log::Warning(Format("Received PartyData: {0}", partyId));
        PartyManager::Instance()->SendJoinParty(partyId);
        ChatManager::Instance()->RemovePartyRequests(friendId);
        GoToParty();
    });
}
