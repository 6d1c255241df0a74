#include "social/chat/ChatEventListener.h"

#include "social/chat/ChatManager.h"
#include "social/clans/ClanManager.h"
#include "social/party/PartyManager.h"

/// Reads what another user has written, which may be anything and must spoil nothing else.
static void ReadFrom(const std::string& user, const auto& read)
{
    Guard(nullptr, [&] {
        try
        {
            read();
        }
        catch (const ParseError& error)
        {
            Log::Warning(Format("Dropped a chat message of {0}: {1}", user, error.what()));
        }
    });
}

std::string ChatEventListener::GetChannelType(const Realtime::Properties& properties)
{
    return properties.Get<std::string>(CHANNEL_TYPE);
}

void ChatEventListener::OnConnected()
{
    ChatManager::Instance()->OnConnected();
    ClanManager::Instance()->OnConnected();
    PartyManager::Instance()->OnConnected();
}

void ChatEventListener::OnDisconnected()
{
    PartyManager::Instance()->OnDisconnected();
    ClanManager::Instance()->OnDisconnected();
}

void ChatEventListener::OnChatStateChange(Chat::ChatState state)
{
    ChatManager::Instance()->ChatStatusChangedEvent(state);
}

void ChatEventListener::OnStatusUpdate(const std::string& user, int32_t status, bool gotMessage,
                                       const std::string& message)
{
    const auto chat = ChatManager::Instance();
    chat->OnSetOnlineStatus(user, status);
    if (gotMessage)
        ReadFrom(user, [&] { chat->OnSetProfile(user, ReadJson<ChatProfile>(message, CHAT_KEYS)); });
}

void ChatEventListener::OnPrivateMessage(const std::string& sender, const std::string& message, const std::string&)
{
    ReadFrom(sender, [&] { ChatManager::Instance()->ReadPrivateMessage(sender, message); });
}

static void Route(const std::string& type, const std::string& channel, const std::string& sender,
                  const std::string& text)
{
    if (type == PartyManager::PARTY_ACTION_CHANNEL_ID)
        PartyManager::Instance()->OnPartyActionMessage(channel, sender, text);
    else if (type == PartyManager::PARTY_CHANNEL_ID)
        PartyManager::Instance()->OnPartyChatMessage(channel, sender, text);
    else if (type == ClanManager::CLAN_CHAT_CHANNEL_ID)
        ClanManager::Instance()->OnClanChatMessage(channel, sender, text);
    else if (type == ClanManager::CLAN_ACTION_CHANNEL_ID)
        ClanManager::Instance()->OnClanActionMessage(channel, sender, text);
    else
        Log::Error("[ChatEventListener.OnGetMessages] Unknown Channel Type.");
}

void ChatEventListener::OnGetMessages(const std::string& channel, const Texts& senders, const Texts& messages)
{
    const auto held = ChatManager::Instance()->ChatClient().TryGetChannel(channel);
    if (!held)
        return Log::Error("Received message for unknown public channel:" + channel);

    const auto type = GetChannelType(held->Requested);
    for (std::size_t i = 0; i < senders.size(); ++i)
        ReadFrom(senders[i], [&] { Route(type, channel, senders[i], messages.at(i)); });
}

void ChatEventListener::OnSubscribed(const Texts& channels, const std::vector<bool>& results)
{
    for (std::size_t i = 0; i < channels.size(); ++i)
        if (!results.at(i))
            PartyManager::Instance()->OnRefusedChannel(channels[i]);
}

void ChatEventListener::OnSubscribed(const std::string& channel, const Realtime::Properties&)
{
    const auto held = ChatManager::Instance()->ChatClient().TryGetChannel(channel);
    if (!held) // the connection has been ended meanwhile
        return;

    const auto type = GetChannelType(held->Requested);
    if (type == PartyManager::PARTY_CHANNEL_ID)
        PartyManager::Instance()->OnSubscribedChatChannel(channel);
    else if (type == PartyManager::PARTY_ACTION_CHANNEL_ID)
        PartyManager::Instance()->OnSubscribedActionChannel(channel);
    else if (type == ClanManager::CLAN_CHAT_CHANNEL_ID || type == ClanManager::CLAN_ACTION_CHANNEL_ID)
        ClanManager::Instance()->OnSubscribedChannel(channel);
    else
        Log::Error("[ChatEventListener.OnSubscribed] Unknown Channel Type.");
}

void ChatEventListener::OnUnsubscribed(const Texts& channels)
{
    for (const auto& channel : channels)
    {
        PartyManager::Instance()->OnUnsubscribedChannel(channel);
        ClanManager::Instance()->OnUnsubscribedChannel(channel);
    }
}

void ChatEventListener::OnChannelPropertiesUpdated(const std::string& channel, const std::string& sender,
                                                   const Realtime::Properties&)
{
    ReadFrom(sender, [&] { PartyManager::Instance()->OnChannelPropertiesUpdated(channel, sender); });
}

void ChatEventListener::OnUserSubscribed(const std::string& channel, const std::string& user)
{
    PartyManager::Instance()->OnPlayerSubscribedChannel(channel, user);
}

void ChatEventListener::OnUserUnsubscribed(const std::string& channel, const std::string& user)
{
    PartyManager::Instance()->OnPlayerUnsubscribedChannel(channel, user);
}

void ChatEventListener::OnErrorInfo(const std::string& channel, const std::string& error)
{
    Log::Error(Format("[ChatEventListener.OnErrorInfo] Channel:{0} Error:{1}", channel, error));
}
