#include "social/chat/ChatToasts.h"

#include "core/flow/GameManager.h"
#include "core/text/LocalisationManager.h"
#include "social/chat/ChatManager.h"
#include "social/friends/MessengerUIViewController.h"
#include "social/party/PartyManager.h"
#include "ui/modals/ToasterNotificationUIController.h"

#include <ranges>

static constexpr float MESSAGE_SECONDS = 2;
static constexpr float FRIENDSHIP_SECONDS = 3;
static constexpr float INVITATION_SECONDS = 5;

/// Shows a notice of a friend for as long as something is true of him.
static void Show(std::string_view titleKey, std::string_view key, const ChatFriend& entry, float seconds,
                 const std::function<bool(const ChatFriend&)>& isTrue, std::function<void()> onActivate = {})
{
    const auto isStillTrue = [isTrue, id = entry.Id] {
        const auto now = ChatManager::Instance()->FindFriend(id);
        return now && isTrue(*now);
    };
    ToasterNotificationUIController::Instance()->ShowNotification({.Title = LocalisationManager::Get(titleKey),
                                                                   .Body = LocalisationManager::Get(key, entry.Name),
                                                                   .OnActivate = std::move(onActivate),
                                                                   .DisplayTime = seconds,
                                                                   .IsStillTrue = isStillTrue});
}

/// What a friend has written last, beside invitations and the like.
static std::string LastMessage(const ChatFriend& entry)
{
    const auto lines = entry.MessageHistory | std::views::reverse;
    const auto last = std::ranges::find_if(lines, [&](const ChatPrivateMessage& line) {
        return line.SenderPlayerId == entry.Id && line.GetMessageType() == FriendMessageType::ChatMessage;
    });
    return last == lines.end() ? "" : last->Body;
}

void ChatToasts::ShowMessageFrom(const ChatFriend& entry)
{
    const auto isLatest = [message = LastMessage(entry)](const ChatFriend& now) {
        return now.HasPendingMessages() && LastMessage(now) == message; // else another notice tells of a later one
    };
    Show("toast.friends", "toast.message_from", entry, MESSAGE_SECONDS, isLatest, [id = entry.Id] {
        if (GameManager::IsMenu())
            MessengerUIViewController::Instance()->OpenConversation(id);
    });
}

void ChatToasts::ShowFriendship(std::string_view key, const ChatFriend& entry)
{
    Show("mainmenu.friends.notif.title", key, entry, FRIENDSHIP_SECONDS,
         [status = entry.RequestStatus](const ChatFriend& now) { return now.RequestStatus == status; });
}

void ChatToasts::ShowInvitation(const ChatFriend& entry, const std::string& partyId)
{
    const auto isOpen = [partyId](const ChatFriend& now) { return now.HasInvitationTo(partyId); };
    Show("mainmenu.party.notif.invite_title", "mainmenu.party.notif.invite", entry, INVITATION_SECONDS, isOpen, [=] {
        Log::Warning(Format("Received PartyData: {0}", partyId));
        PartyManager::Instance()->AcceptInvitation(partyId);
    });
}
