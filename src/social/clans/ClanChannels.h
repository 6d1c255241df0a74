#pragma once

#include "core/util/MonoSingleton.h"
#include "social/clans/Clan.h"
#include "social/clans/ClanMessageHistoryItem.h"

#include <deque>

class ClanManager;

/// The player's clan and its two channels of the chat service: one for its lines, and one for the notices that make its
/// members ask the web API what has changed. Who only waits to be let in holds the second alone.
class ClanChannels : public MonoSingleton<ClanManager>
{
public:
    /// The types of the two channels; with the clan's id behind them, their names.
    static constexpr auto CLAN_CHAT_CHANNEL_ID = "clan_chat";
    static constexpr auto CLAN_ACTION_CHANNEL_ID = "clan_action";

    static constexpr int32_t CLAN_CHAT_MAXMESSAGEHISTORY = 50; ///< lines that the service keeps
    static constexpr int32_t CLAN_CHANNEL_MAXSUBSCRIBERS = 50;
    static constexpr std::size_t MOST_LINES = 200; ///< that the game keeps

    /// The clan that the player is in or waits for, or null.
    std::shared_ptr<Clan> CurrentClan() const { return m_CurrentClan; }
    bool IsInClan() const { return m_CurrentClan != nullptr; }

    /// Takes the player's clan from its record, or none; the channels stay as they are.
    void SetClan(const std::shared_ptr<Models::ApiClan>& record);

    /// Whether a record is that of the player's clan.
    bool IsInSameClan(const std::shared_ptr<Models::ApiClan>& record) const;

    /// Whether the player can read and write in the clan's chat.
    bool IsChatEnabled() const { return m_IsConnected && m_IsSubscribed; }

    /// The lines of that chat, the oldest first.
    const std::deque<ClanMessageHistoryItem>& MessageHistory() const { return m_MessageHistory; }

    /// Writes a line there.
    void SendTextMessage(const std::string& body) const;

    /// Raised when the chat has become usable or not, after which its lines may be others; and for each new line.
    Event<bool> ClanChatConnectionEvent;
    Event<const ClanMessageHistoryItem&> ClanChatEvent;

    /// Take what the chat client reports.
    virtual void OnConnected();
    void OnDisconnected();
    void OnSubscribedChannel(const std::string& channel);
    void OnUnsubscribedChannel(const std::string& channel);

    DESCRIBE_AFTER(MonoSingleton, ClanChannels)

protected:
    /// The id of the player's clan; raises InvalidOperation when he has none.
    const std::string& ClanId() const;

    std::string ChatChannel() const { return CLAN_CHAT_CHANNEL_ID + ClanId(); }
    std::string ActionChannel() const { return CLAN_ACTION_CHANNEL_ID + ClanId(); }
    bool IsPending() const;

    void OpSubscribeChatChannel();
    void OpSubscribeActionChannel() const;

    /// Adds a line to the chat, for which the oldest may have to go.
    void AddLine(const ClanMessageHistoryItem& line);

    /// Leaves both channels, and forgets the clan.
    void ForgetClan();

    /// Tells all members of a change, on both channels.
    template <class Record> void Announce(const Record& notice) const { Announce(ClanMessageContainer::Of(notice)); }
    void Announce(const ClanMessageContainer& container) const;

    std::shared_ptr<Clan> m_CurrentClan;
    bool m_FirstJoinedClan = false; ///< the player has yet to tell that he has come

private:
    void OpUnsubscribeChatChannel();
    void OpUnsubscribeActionChannel() const;
    void AnnounceArrival() const;

    bool m_IsConnected = false;
    bool m_IsSubscribed = false; ///< to the chat channel
    std::deque<ClanMessageHistoryItem> m_MessageHistory;
};
