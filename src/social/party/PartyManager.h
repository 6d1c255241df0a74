#pragma once

#include "social/party/PartyChannels.h"

/// What goes on in the player's party: its lines, its settings, who leads it, and the way into a match together. A
/// member is believed only about himself, and only the host about the party.
class PartyManager : public PartyChannels
{
public:
    /// Writes a line; false when it can't be sent.
    bool SendPartyChatMessage(const PartyChatMessage& line) const;

    /// Tells all members of new settings, if the player is the host. They hold when they come back.
    void SendPartyConfig(const PartyConfig& config) const;

    /// Leads the party into a match, if the player is the host: he makes a room, and the others follow him there.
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

    DESCRIBE_AFTER(PartyChannels, PartyManager)

private:
    void EndParty() override;

    void OnPartyChatMessageReceived(const PartyChatMessage& line);
    void OnPartyEventReceived(const PartyEvent& event);
    void OnPartyConfigReceived(const PartyConfig& config);
    void OnMemberJoined(const PartyEvent& event);
    void OnMemberLeft(const std::string& playerId);
    void OnStarting(const PartyEvent& event);

    /// Makes the first member the host, when the last one is gone.
    void KeepHost();

    void StartMatchmakingRoom() const;
    Task JoinPartyGame(std::string hostId);
    void OpenMatchmakingRoom(const std::string& hostId);

    bool m_PartyStarting = false;
    TaskHandle m_JoinPartyGame;
};
