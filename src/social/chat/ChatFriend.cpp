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
}
