#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/chat/ChatChannel.h"
#include "social/records/PartyMessages.h"

#include <deque>

/// The party that the player is in. No server knows of it: its host writes its settings and members into the properties
/// of its chat channel, where those who join find them. The service lets nobody else write there.
class Party
{
public:
    /// The properties of that channel.
    static constexpr auto ID_PROPERTY = "PartyId";
    static constexpr auto CONFIG_PROPERTY = "PartyConfig";
    static constexpr auto MEMBERS_PROPERTY = "Members";

    static constexpr std::size_t MOST_MESSAGES = 9; ///< unless the player has missed more while he was away

    /// Reads the party from its channel, without the player, who has yet to arrive; raises ParseError when that tells
    /// of none.
    Party(std::string partyId, std::shared_ptr<const Chat::ChatChannel> chatChannel);

    const std::string PartyId;
    const std::shared_ptr<const Chat::ChatChannel> ChatChannel;
    PartyConfig Config;
    OrderedMap<std::string, PartyPlayer> Players; ///< by their ids, in the same order for all of them
    std::deque<PartyChatMessage> Messages;        ///< the latest lines, the oldest first

    /// Whether the player leads it.
    bool IsHost() const;

    /// Whether somebody is in it, and what he is called.
    bool IsMember(std::string_view playerId) const { return Players.Contains(playerId); }
    std::string GetMemberName(std::string_view playerId) const;

    /// Change the members or the settings; the host also writes them into the channel.
    void AddPlayer(const std::string& playerId, const std::string& playerName);
    void RemovePlayer(std::string_view playerId);
    void SetConfig(const PartyConfig& config);

    /// Takes the members and the settings that the channel has now.
    void ReadChannelProperties();

    /// Adds a line, for which the oldest may have to go.
    void AddMessage(PartyChatMessageType type, const std::string& senderId, const std::string& text);

private:
    void UpdateChannelProperties() const;
};
