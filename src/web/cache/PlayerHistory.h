#pragma once

#include "engine/base/OrderedMap.h"

#include <vector>

/// What outlasts the run: whom the player met in matches, and what friends wrote.
class PlayerHistory
{
public:
    static constexpr int MAX_RECENT_PLAYERS = 50;
    static constexpr int MAX_STORED_MESSAGES = 50; ///< with each friend

    /// Names of players by their ids.
    using PlayerNames = OrderedMap<std::string, std::string>;

    /// Keeps the players of a match as those met last.
    static void AddToRecentPlayers(const PlayerNames& players);

    /// The other players of the latest matches, those met last at the end.
    static PlayerNames GetRecentPlayers();

    /// Keep the last messages with a friend, unless there are none, and give them back to the player who wrote or got
    /// them. Who calls this includes web/cache/ChatHistory.h.
    template <class Message>
    static void SaveChatHistory(const std::string& friendId, const std::vector<Message>& messages);
    template <class Message> static std::vector<Message> GetChatHistory(const std::string& friendId);

    /// Forgets the player's messages with a friend.
    template <class Message> static void DeleteChatHistory(const std::string& friendId);

private:
    /// What is stored with a friend: the player's own messages, or those of others who play on this device.
    template <class Message> static std::vector<Message> FindStored(const std::string& friendId, bool areOwn);

    static std::string HistoryKey(const std::string& friendId) { return friendId + "_pm_history"; }
};
