#include "social/chat/ChatManager.h"
#include "social/clans/ClanManager.h"
#include "web/cache/GameDataManager.h"

static Chat::ChatClient& Client()
{
    return ChatManager::Instance()->ChatClient();
}

static bool IsHeld(const std::string& channel)
{
    return ChatManager::Instance()->IsSubscribedToChannel(channel);
}

void ClanManager::SetClan(const std::shared_ptr<Models::ApiClan>& record)
{
    m_CurrentClan = record ? std::make_shared<Clan>(*record) : nullptr;
}

bool ClanManager::IsInSameClan(const std::shared_ptr<Models::ApiClan>& record) const
{
    return record && m_CurrentClan && record->Id == m_CurrentClan->Id;
}

const Clan& ClanManager::OwnClan() const
{
    if (!m_CurrentClan)
        throw InvalidOperation("The player is in no clan");
    return *m_CurrentClan;
}

bool ClanManager::IsPending() const
{
    return m_CurrentClan->IsPendingMember(GameDataManager::PlayerId);
}

// The way in.

void ClanManager::OnConnected()
{
    if (std::exchange(m_IsConnected, true))
        return Log::Warning("Cannot connect to Clan channel, you're already connected.");
    m_MessageHistory.clear(); // they may be another player's
    if (!m_CurrentClan)
        return;

    const bool wasPending = IsPending();
    if (!wasPending)
        OpSubscribeChatChannel();
    OpSubscribeActionChannel();
    AfterFetch(true, [=, this] { // he may have been let in or dismissed while he was away
        if (wasPending)
            OnAccepted();
    });
}

static void Subscribe(const std::string& type, const std::string& clanId, int32_t history)
{
    Client().Subscribe(type + clanId, history, {.MaxSubscribers = ClanManager::CLAN_CHANNEL_MAXSUBSCRIBERS},
                       {{ChatEventListener::CHANNEL_TYPE, type}, {"ClanId", clanId}});
}

void ClanManager::OpSubscribeChatChannel()
{
    if (IsHeld(ChatChannel()))
        return Log::Warning("Cannot join the same clan chat channel twice.");
    m_MessageHistory.clear(); // the service tells them again
    Subscribe(CLAN_CHAT_CHANNEL_ID, m_CurrentClan->Id, CLAN_CHAT_MAXMESSAGEHISTORY);
}

void ClanManager::OpSubscribeActionChannel() const
{
    if (IsHeld(ActionChannel()))
        return Log::Warning("Cannot join the same clan action channel twice.");
    Subscribe(CLAN_ACTION_CHANNEL_ID, m_CurrentClan->Id, 0);
}

void ClanManager::OnSubscribedChannel(const std::string& channel)
{
    Log::Info("Joined clan channel:" + channel);
    if (!m_CurrentClan || (channel != ChatChannel() && channel != ActionChannel()))
    {
        Client().Unsubscribe({channel}); // the player has left that clan meanwhile
        return;
    }

    if (std::exchange(m_FirstJoinedClan, false))
        AnnounceArrival();
    if (channel != ChatChannel())
        return;
    if (IsPending())
        return OpUnsubscribeChatChannel(); // he has had it only to tell of his request
    m_IsSubscribed = true;
    ClanChatConnectionEvent(true);
}

void ClanManager::AnnounceArrival() const
{
    const auto& id = GameDataManager::PlayerId;
    if (IsPending())
        Announce(ClanRequestMessage{id, GameDataManager::PlayerName()});
    else
        Announce(ClanResponseMessage{id, id, GameDataManager::PlayerName(), true});
}

// The ways out.

void ClanManager::ForgetClan()
{
    OpUnsubscribeChatChannel();
    OpUnsubscribeActionChannel();
    m_CurrentClan.reset();
    m_FirstJoinedClan = false;
}

void ClanManager::OpUnsubscribeChatChannel()
{
    m_MessageHistory.clear();
    if (!IsHeld(ChatChannel()))
        return;
    Client().Unsubscribe({ChatChannel()});
    m_IsSubscribed = false;
    ClanChatConnectionEvent(false);
}

void ClanManager::OpUnsubscribeActionChannel() const
{
    if (IsHeld(ActionChannel()))
        Client().Unsubscribe({ActionChannel()});
}

void ClanManager::OnUnsubscribedChannel(const std::string& channel)
{
    if (!channel.starts_with(CLAN_CHAT_CHANNEL_ID))
        return;
    m_IsSubscribed = false;
    ClanChatConnectionEvent(false);
}

void ClanManager::OnDisconnected()
{
    if (!std::exchange(m_IsConnected, false))
        return Log::Warning("Cannot disconnect from Clan channel, you're already disconnected.");
    if (std::exchange(m_IsSubscribed, false))
        ClanChatConnectionEvent(false);
    Log::Info("Disconnected from Clan chat.");
}

// Writing and reading.

void ClanManager::SendTextMessage(const std::string& body) const
{
    const ClanTextMessage line{GameDataManager::PlayerId, GameDataManager::PlayerName(), body};
    Client().PublishMessage(ChatChannel(), WriteJson(ClanMessageContainer::Of(line), CHAT_KEYS));
}

void ClanManager::Announce(const ClanMessageContainer& container) const
{
    const auto text = WriteJson(container, CHAT_KEYS);
    Client().PublishMessage(ActionChannel(), text);
    Client().PublishMessage(ChatChannel(), text);
}

void ClanManager::AddLine(const ClanMessageHistoryItem& line)
{
    m_MessageHistory.push_back(line);
    if (m_MessageHistory.size() > MOST_LINES)
        m_MessageHistory.pop_front();
    ClanChatEvent(line);
}
