#include "social/chat/ChatFriend.h"

#include "engine/chat/IChatClientListener.h"
#include "web/cache/ChatHistory.h"

static constexpr std::size_t MOST_LINES = 1000; // so that nobody can fill the player's memory

ChatFriend::ChatFriend(const Models::Friend& record)
    : Id(record.Id.value_or(""))
    , Name(record.Name.value_or(""))
    , RequestStatus(
          EnumValue<FriendRequestStatus>(record.RequestStatus.value_or("")).value_or(FriendRequestStatus::Rejected))
    , MessageHistory(GameDataManager::GetChatHistory<ChatPrivateMessage>(Id))
{
}

bool ChatFriend::IsOnline() const
{
    return OnlineStatus >= Chat::ChatUserStatus::Online;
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
    const auto isInvitation = [](const auto& line) { return line.GetMessageType() == FriendMessageType::PartyRequest; };
    m_IsSaved &= std::erase_if(MessageHistory, isInvitation) == 0;
}

// What is stored may be another player's of this device, who has the same friend.
void ChatFriend::SaveHistory()
{
    if (!std::exchange(m_IsSaved, true))
        GameDataManager::SaveChatHistory(Id, MessageHistory);
}
