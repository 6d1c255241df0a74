#include "social/chat/ChatFriend.h"

#include "engine/base/Utf.h"
#include "engine/chat/IChatClientListener.h"
#include "web/cache/ChatHistory.h"
#include "web/cache/GameDataManager.h"
#include "web/records/SharedRules.h"

#include <ranges>

static constexpr std::size_t MOST_LINES = 1000; // so that nobody can fill the player's memory

ChatFriend::ChatFriend(const Models::Friend& record)
    : Id(record.Id.value_or(""))
    , Name(TruncateUtf16(record.Name.value_or(""), SharedRules::MAX_NAME_LENGTH))
    , RequestStatus(
          EnumValue<FriendRequestStatus>(record.RequestStatus.value_or("")).value_or(FriendRequestStatus::Rejected))
    , MessageHistory(GameDataManager::GetChatHistory<ChatPrivateMessage>(Id))
{
}

void ChatFriend::SetProfile(const ChatProfile& profile)
{
    Name = TruncateUtf16(profile.PlayerName, SharedRules::MAX_NAME_LENGTH);
    StatusMessage = TruncateUtf16(profile.StatusMessage, LONGEST_STATUS);
}

bool ChatFriend::IsOnline() const
{
    return OnlineStatus >= Chat::ChatUserStatus::Online;
}

static bool IsInvitation(const ChatPrivateMessage& line)
{
    return line.GetMessageType() == FriendMessageType::PartyRequest;
}

bool ChatFriend::HasInvitationTo(std::string_view partyId) const
{
    return std::ranges::any_of(MessageHistory, [=](const ChatPrivateMessage& line) {
        return IsInvitation(line) && line.PartyData == partyId;
    });
}

bool ChatFriend::LacksAcceptance() const
{
    return RequestStatus == FriendRequestStatus::Accepted &&
           std::ranges::none_of(MessageHistory, [](const ChatPrivateMessage& line) {
               return line.GetMessageType() == FriendMessageType::FriendResponse;
           });
}

void ChatFriend::AddMessage(ChatPrivateMessage line)
{
    if (MessageHistory.size() >= MOST_LINES)
        MessageHistory.erase(MessageHistory.begin());
    MessageHistory.push_back(std::move(line));
    m_IsSaved = false;
}

void ChatFriend::RemovePartyRequests()
{
    const auto isHis = [this](const ChatPrivateMessage& line) { return line.SenderPlayerId == Id; };
    // What the player hasn't looked at are the latest of them.
    auto pending = MessageHistory | std::views::reverse | std::views::filter(isHis) | std::views::take(PendingMessages);
    PendingMessages -= static_cast<int32_t>(std::ranges::count_if(pending, IsInvitation));
    m_IsSaved &= std::erase_if(MessageHistory, IsInvitation) == 0;
}

// What is stored may be another player's of this device, who has the same friend.
void ChatFriend::SaveHistory()
{
    if (std::exchange(m_IsSaved, true))
        return;
    if (MessageHistory.empty()) // there were only invitations, which are over
        GameDataManager::DeleteChatHistory<ChatPrivateMessage>(Id);
    else
        GameDataManager::SaveChatHistory(Id, MessageHistory);
}
