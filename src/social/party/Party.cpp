/*
 * Keeps the player's own copy of the party and, if he is the host, mirrors it into the channel's
 * properties. Adding or removing a member and changing the settings alter the copy first and then
 * call UpdateChannelProperties, which does nothing for anybody but the host. ReadChannelProperties
 * goes the other way and replaces members and settings with those of the channel.
 */
#include "social/party/Party.h"

#include "social/chat/ChatManager.h"
#include "social/party/PartyManager.h"
#include "web/cache/GameDataManager.h"

Party::Party(std::string partyId, std::shared_ptr<const Chat::ChatChannel> chatChannel)
    : PartyId(std::move(partyId))
    , ChatChannel(std::move(chatChannel))
{
    ReadChannelProperties();

    // Who is back at once after a lost connection finds the channel as he left it; the others have gone on without him.
    Players.Erase(GameDataManager::PlayerId);
    // The first id in the map takes over, so with "a1" and "b7" left it is "a1". The shared order
    // lets the others arrive at the same host without asking.
    if (IsHost() && !Players.empty())
        Config.HostId = Players.begin()->first;
}

bool Party::IsHost() const
{
    return Config.HostId == GameDataManager::PlayerId;
}

std::string Party::GetMemberName(std::string_view playerId) const
{
    const auto* member = Players.Find(playerId);
    return member ? member->PlayerName : "Anonymous";
}

void Party::AddPlayer(const std::string& playerId, const std::string& playerName)
{
    // A member who is reported twice keeps his first name, and the channel isn't written again.
    if (IsMember(playerId))
        return;
    Players.Insert(playerId, {playerId, playerName});
    UpdateChannelProperties();
}

void Party::RemovePlayer(std::string_view playerId)
{
    Players.Erase(playerId);
    UpdateChannelProperties();
}

void Party::SetConfig(const PartyConfig& config)
{
    Config = config;
    UpdateChannelProperties();
}

void Party::AddMessage(PartyChatMessageType type, const std::string& senderId, const std::string& text)
{
    Messages.push_back({EnumName(type), senderId, text});
    // With 4 lines missed the limit is 9, and a tenth line pushes out the oldest. With 15 missed,
    // 15 lines may stay.
    if (Messages.size() > std::max<std::size_t>(MOST_MESSAGES, ChatChannel->Missed))
        Messages.pop_front();
}

void Party::ReadChannelProperties()
{
    const auto& properties = ChatChannel->Properties;
    // A channel just created has settings but no members yet, hence the empty object as a
    // fallback. Both texts are parsed before Players is cleared, so a ParseError leaves the old
    // members standing.
    const auto members = ReadJson<PartyPlayerContainer>(properties.Get<std::string>(MEMBERS_PROPERTY, "{}"), CHAT_KEYS);
    Config = ReadJson<PartyConfig>(properties.Get<std::string>(CONFIG_PROPERTY), CHAT_KEYS);
    Players.clear();
    for (const auto& member : members.PartyPlayers)
        Players[member.PlayerId] = member;
}

void Party::UpdateChannelProperties() const
{
    if (!IsHost())
        return;

    PartyPlayerContainer members;
    Chat::Texts hosts{Config.HostId}; // the present one, and those who would follow him
    for (const auto& [id, member] : Players)
    {
        members.PartyPlayers.push_back(member);
        hosts.push_back(id);
    }
    // The full settings and members are sent, not just the change, because a newcomer builds his
    // copy from these properties alone.
    ChatManager::Instance()->ChatClient().SetChannelProperties(
        ChatChannel->Name,
        {{ChatEventListener::CHANNEL_TYPE, std::string(PartyManager::PARTY_CHANNEL_ID)},
         {ID_PROPERTY, PartyId},
         {CONFIG_PROPERTY, WriteJson(Config, CHAT_KEYS)},
         {MEMBERS_PROPERTY, WriteJson(members, CHAT_KEYS)}},
        false, hosts);
}
