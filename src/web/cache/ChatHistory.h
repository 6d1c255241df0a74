#pragma once

#include "core/settings/PlayerPrefsUtil.h"
#include "web/cache/GameDataManager.h"

// Conversations are stored as they are held, so the code that does it is made for the chat's own record of a message.

template <class Message>
void PlayerHistory::SaveChatHistory(const std::string& friendId, const std::vector<Message>& messages)
{
    const auto count = std::min<std::ptrdiff_t>(messages.size(), MAX_STORED_MESSAGES);
    PlayerPrefsUtil::SetList(HistoryKey(friendId), std::vector(messages.end() - count, messages.end()));
}

template <class Message> std::vector<Message> PlayerHistory::GetChatHistory(const std::string& friendId)
{
    if (friendId.empty())
        return {};
    auto messages = PlayerPrefsUtil::GetList<Message>(HistoryKey(friendId));
    std::erase_if(messages, [](const Message& message) { // another player of this device may have the same friend
        return message.SenderPlayerId != GameDataManager::PlayerId &&
               message.RecipientPlayerId != GameDataManager::PlayerId;
    });
    return messages;
}
