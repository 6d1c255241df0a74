#pragma once

#include "core/settings/PlayerPrefsUtil.h"
#include "web/cache/GameDataManager.h"

// Conversations are stored as they are held, so the code that does it is made for the chat's own record of a message.

/// Whether the player wrote or got a message.
template <class Message> bool IsOwnMessage(const Message& message)
{
    return message.SenderPlayerId == GameDataManager::PlayerId ||
           message.RecipientPlayerId == GameDataManager::PlayerId;
}

template <class Message> std::vector<Message> PlayerHistory::FindStored(const std::string& friendId, bool areOwn)
{
    auto messages = PlayerPrefsUtil::GetList<Message>(HistoryKey(friendId));
    std::erase_if(messages, [=](const Message& message) { return IsOwnMessage(message) != areOwn; });
    return messages;
}

template <class Message>
void PlayerHistory::SaveChatHistory(const std::string& friendId, const std::vector<Message>& messages)
{
    if (messages.empty())
        return;
    auto stored = FindStored<Message>(friendId, false);
    const auto count = std::min<std::ptrdiff_t>(messages.size(), MAX_STORED_MESSAGES);
    stored.insert(stored.end(), messages.end() - count, messages.end());
    PlayerPrefsUtil::SetList(HistoryKey(friendId), stored);
}

template <class Message> std::vector<Message> PlayerHistory::GetChatHistory(const std::string& friendId)
{
    return friendId.empty() ? std::vector<Message>() : FindStored<Message>(friendId, true);
}

template <class Message> void PlayerHistory::DeleteChatHistory(const std::string& friendId)
{
    const auto others = FindStored<Message>(friendId, false);
    PlayerPrefsUtil::DeleteKey(HistoryKey(friendId));
    PlayerPrefsUtil::SetList(HistoryKey(friendId), others); // which leaves the key without any
    PlayerPrefsUtil::Save();
}
