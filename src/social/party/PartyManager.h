#pragma once

#include "core/util/MonoSingleton.h"
#include "social/party/Party.h"

/// What goes on in the player's party: its lines, its settings, who leads it, and the way into a match together. A
/// member is believed only about himself, and only the host about the party.
class PartyManager : public MonoSingleton<PartyManager>
{
public:
    /// Whether there are parties, and the player is in one.
    static bool HasParty();

    /// That party, or null.
    std::shared_ptr<::Party> Party() const { return m_Party; }

    /// Writes a line; false when it can't be sent.
    bool SendPartyChatMessage(const PartyChatMessage& line) const;

    /// Tells all members of new settings, if the player is the host. They hold when they come back.
    void SendPartyConfig(const PartyConfig& config) const;

    /// Leads the party into a match, if the player is the host. Once all are told, he makes a room, and the others
    /// follow him there.
    void LaunchGameStart();

    /// Whether the party is on that way, until the player has left it or has arrived.
    bool PartyStarting() const { return m_PartyStarting; }
    void ClearPartyStartingFlag() { m_PartyStarting = false; }

    /// Raised when a member has arrived, who may be the player himself.
    Event<const PartyEvent&> JoinedPartyEvent;

    /// Raised when the host has started the game, when new settings hold, and when a member has written a line.
    Event<const PartyEvent&> GameStartingEvent;
    Event<const PartyConfig&> PartyConfigChangedEvent;
    Event<const PartyChatMessage&> PartyMessageEvent;

    /// Take what the chat client reports. A message that can't be read raises ParseError.
    void OnPartyChatMessage(const std::string& channel, const std::string& sender, const std::string& text);
    void OnPartyActionMessage(const std::string& channel, const std::string& sender, const std::string& text);
    void OnPlayerSubscribedChannel(const std::string& channel, const std::string& playerId) const;
    void OnPlayerUnsubscribedChannel(const std::string& channel, const std::string& playerId);
    void OnChannelPropertiesUpdated(const std::string& channel, const std::string& writer);

    // PartyChannels: the ways into a party and out of it. A party is two channels of the chat service: one for its
    // lines, and one for what its members do. A player subscribes the first, then the second, and is a member once he
    // has heard himself say so.

    /// The types of the two channels; with the party's id behind them, their names.
    static constexpr auto PARTY_CHANNEL_ID = "party";
    static constexpr auto PARTY_ACTION_CHANNEL_ID = "partyaction";

    static constexpr int32_t DEFAULT_PARTY_SIZE = 8;
    static constexpr int32_t DEFAULT_PARTY_HISTORY = 10; ///< lines that the service keeps

    /// Make a party or join one, unless the player is in one; he is told to wait until he has arrived.
    void SendCreateParty(const PartyConfig& config);
    void SendJoinParty(const std::string& partyId);

    /// Joins a party to which the player is invited, and shows its page. From another party he is first asked to part.
    /// The invitation stands until he has arrived, or the party is no more.
    void AcceptInvitation(const std::string& partyId);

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

    DESCRIBE_AFTER(MonoSingleton, PartyManager)

private:
    void OnQuit() override;

    void OnPartyChatMessageReceived(const PartyChatMessage& line);
    void OnPartyEventReceived(const PartyEvent& event);
    void OnPartyConfigReceived(const PartyConfig& config);
    void OnMemberJoined(const PartyEvent& event);
    void OnMemberLeft(const std::string& playerId);
    void OnStarting(const PartyEvent& event);

    /// Makes the first member the host, when the last one is gone.
    void KeepHost();

    void SendStartGame() const;
    void StartMatchmakingRoom() const;
    Task JoinPartyGame(std::string hostId);
    void OpenMatchmakingRoom(const std::string& hostId);

    /// Whether a channel is one of the party's.
    bool IsChatChannel(const std::string& channel) const;
    bool IsActionChannel(const std::string& channel) const;

    /// Writes on the action channel. Without a connection the player is told so.
    void PublishAction(const PartyMessageContainer& container) const;

    void OpCreatePartyChannel(const std::string& partyId, const PartyConfig& config);
    void OpSubscribePartyChannel(const std::string& partyId);
    static void OpSubscribeActionChannel(const std::string& partyId);
    static void OpUnsubscribeChannel(const std::string& partyId);

    /// Takes the invitations to a party out of all conversations.
    static void RemoveInvitations(const std::string& partyId);

    /// Has the player wait for his arrival, and ends that if he is waiting.
    void BeginWait(std::string_view key);
    void EndWait();

    /// Gives a party up, and tells the player why.
    void GiveUp(const std::string& partyId, std::string_view key);

    /// Forgets the party, and tells that the player has left it.
    void EndParty();

    std::shared_ptr<::Party> m_Party;
    bool m_PartyStarting = false;
    TaskHandle m_JoinPartyGame;

    std::string m_WantedPartyId;            ///< of the party whose chat channel was asked for last
    std::optional<PartyConfig> m_NewConfig; ///< of that one, while the player is still making it
    std::string m_MemberId;                 ///< as whom the player has asked for it
    bool m_IsWaiting = false; ///< not so after a lost connection, when the modal may tell of something else
};
