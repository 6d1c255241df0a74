#pragma once

#include "core/util/MonoSingleton.h"
#include "social/party/Party.h"

class PartyManager;

/// The ways into a party and out of it. A party is two channels of the chat service: one for its lines, and one for
/// what its members do. A player subscribes the first, then the second, and is a member once he has heard himself say
/// so.
class PartyChannels : public MonoSingleton<PartyManager>
{
public:
    /// The types of the two channels; with the party's id behind them, their names.
    static constexpr auto PARTY_CHANNEL_ID = "party";
    static constexpr auto PARTY_ACTION_CHANNEL_ID = "partyaction";

    static constexpr int32_t DEFAULT_PARTY_SIZE = 8;
    static constexpr int32_t DEFAULT_PARTY_HISTORY = 10; ///< lines that the service keeps

    /// Whether there are parties, and the player is in one.
    static bool HasParty();

    /// That party, or null.
    std::shared_ptr<::Party> Party() const { return m_Party; }

    /// Make a party or join one, unless the player is in one; he is told to wait until he has arrived.
    void SendCreateParty(const PartyConfig& config);
    void SendJoinParty(const std::string& partyId);

    /// Leaves the party; the service tells the others.
    void SendLeaveParty();

    /// Raised when a member has left, or the player himself has left or lost the party.
    Event<const PartyEvent&> LeftPartyEvent;

    /// Take what the chat client reports.
    void OnConnected();
    void OnDisconnected();
    void OnSubscribedChatChannel(const std::string& channel);
    void OnSubscribedActionChannel(const std::string& channel) const;
    void OnRefusedChannel(const std::string& channel);
    void OnUnsubscribedChannel(const std::string& channel);

    DESCRIBE_AFTER(MonoSingleton, PartyChannels)

protected:
    void OnQuit() override;

    /// Forgets the party, and tells that the player has left it.
    virtual void EndParty();

    /// Whether a channel is one of the party's.
    bool IsChatChannel(const std::string& channel) const;
    bool IsActionChannel(const std::string& channel) const;

    /// Ends the player's wait for his arrival, if he is waiting.
    void EndWait();

    /// Writes on the action channel.
    void PublishAction(const PartyMessageContainer& container) const;

    std::shared_ptr<::Party> m_Party;

private:
    void BeginWait(std::string_view key);
    void OpCreatePartyChannel(const std::string& partyId, const PartyConfig& config);
    void OpSubscribePartyChannel(const std::string& partyId);
    static void OpSubscribeActionChannel(const std::string& partyId);
    static void OpUnsubscribeChannel(const std::string& partyId);

    /// Gives a party up, and tells the player why.
    void GiveUp(const std::string& partyId, std::string_view key);

    std::string m_WantedPartyId;            ///< of the party whose chat channel was asked for last
    std::optional<PartyConfig> m_NewConfig; ///< of that one, while the player is still making it
    std::string m_MemberId;                 ///< as whom the player has asked for it
    bool m_IsWaiting = false; ///< not so after a lost connection, when the modal may tell of something else
};
