/*
 * Keeps the player's clan in step with what other members do, by fetching it anew when a notice
 * comes. Notices and chat lines that need fresh data wait in m_Fetches through AfterFetch;
 * BeginFetch asks for the record by RefreshClanData and then runs what has waited, in order.
 * Waiting work runs only if the clan is still the same one. A dismissal is the exception that can
 * take effect without a fetch, when its sender outranks the player.
 */
#include "social/chat/ChatManager.h"
#include "social/clans/ClanManager.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"

static constexpr std::size_t MOST_WAITING = 200; // lines and notices, for one fetch of the clan

void ClanManager::TakeRecord(const std::shared_ptr<Models::ApiClan>& record)
{
    GameDataManager::Profile()->Clan = record;
    // The Clan object is updated in place, so whoever shares it sees the new data, and the
    // comparison of pointers in RefreshClanData still holds after a fetch.
    m_CurrentClan->Update(*record);
}

void ClanManager::RefreshClanData(const std::string& clanId, std::function<void(bool)> onDone)
{
    if (clanId.empty())
        return Log::Error("ClanId was null, can't refresh ClanData.");

    const auto onReply = [=, this](const std::shared_ptr<Models::ApiClan>& record) {
        const bool isLoaded = IsInSameClan(record);
        if (isLoaded)
            TakeRecord(record);
        if (onDone)
            onDone(isLoaded);
    };
    const auto onError = [=, this, clan = m_CurrentClan](const WebRequestError& error) {
        // NotFound means that the player has no clan any more, but it counts only if the clan is
        // still the one held when the request went out. Other errors leave the clan as it was. The
        // dismissal comes before onReply, so that onDone already sees its result.
        if (clan && clan == m_CurrentClan && error.HttpStatusCode == HttpStatusCode::NotFound)
            OnDismissed();
        onReply({});
    };
    // The request goes by the player, not by clanId, so the reply may be a different clan;
    // IsInSameClan then makes it count as not loaded.
    WebClient::GetClan(GameDataManager::PlayerId, onReply, onError);
}

void ClanManager::BeginFetch()
{
    RefreshClanData(m_CurrentClan->Id, [this](bool) {
        // What waits runs after a failed fetch too, with the clan as it was. The exchange empties
        // the front but keeps its place in the queue, so that a call of AfterFetch from in here
        // doesn't start a second fetch beside this one.
        for (const auto& then : std::exchange(m_Fetches.front(), {}))
            Guard(this, then);
        m_Fetches.pop_front();
        // Without a clan the next BeginFetch would have no id to read.
        if (!m_CurrentClan)
            m_Fetches.clear();
        if (!m_Fetches.empty())
            BeginFetch();
    });
}

void ClanManager::AfterFetch(bool mustBeNew, std::function<void()> then)
{
    const bool isIdle = m_Fetches.empty();
    // A fetch under way may have been sent before the change that a notice tells of, so mustBeNew
    // asks for one after it. Three notices in a row make the queue 1, 2 and 2 long: the third
    // shares the second fetch.
    if (isIdle || (mustBeNew && m_Fetches.size() == 1))
        m_Fetches.emplace_back();
    // Beyond the limit the work is dropped, but the fetch still takes place.
    if (m_Fetches.back().size() < MOST_WAITING)
        m_Fetches.back().push_back([=, this, id = m_CurrentClan->Id] {
            if (m_CurrentClan && m_CurrentClan->Id == id)
                then();
        });
    // Begun only now, so that the work is in place however soon the reply comes.
    if (isIdle)
        BeginFetch();
}

void ClanManager::Reload(std::string_view kind, std::function<void()> then)
{
    AfterFetch(true, [=] {
        Log::Info(Format("Clan {0} received, updated ClanData!", kind));
        then();
    });
}

// Lines.

void ClanManager::OnClanChatMessage(const std::string& channel, const std::string& sender, const std::string& text)
{
    if (!m_CurrentClan || channel != ChatChannel() || IsPending())
        return;

    const auto container = ReadJson<ClanMessageContainer>(text, CHAT_KEYS);
    const auto take = [this](const auto& message) { OnLine(message); };
    switch (container.GetMessageType())
    {
    case ClanMessageType::TextMessage:
        return container.ReadFrom<ClanTextMessage>(sender, take);
    case ClanMessageType::PlayerUpdate:
        return container.ReadFrom<ClanPlayerUpdateMessage>(sender, take);
    case ClanMessageType::ClanRequest:
        return container.ReadFrom<ClanRequestMessage>(sender, take);
    case ClanMessageType::ClanResponse:
        return container.ReadFrom<ClanResponseMessage>(sender, take);
    case ClanMessageType::SettingsUpdated:
        return container.ReadFrom<ClanSettingsUpdatedMessage>(sender, take);
    }
}

std::optional<ClanMember> ClanManager::FindWriter(const std::string& playerId) const
{
    const auto* listed = m_CurrentClan->ClanMembers.Find(playerId);
    if (!listed)
        return {};
    // A copy, so that the new name doesn't alter the clan's list and the writer can be kept until
    // a fetch is done.
    auto writer = *listed;
    if (playerId == GameDataManager::PlayerId) // he may have renamed himself since
        writer.PlayerName = GameDataManager::PlayerName();
    return writer;
}

// While the clan is being fetched all lines wait: they keep their order, and tell of the clan as it has become.
template <class Record> void ClanManager::OnLine(const Record& message)
{
    const auto add = [this](const Record& message, const std::optional<ClanMember>& writer) {
        if (const auto line = writer ? ClanMessageHistoryItem::Of(message, *writer, *m_CurrentClan) : std::nullopt)
            AddLine(*line);
    };
    const auto writer = FindWriter(SenderOf(message));
    const bool isMember = writer && writer->Role >= ClanRole::Member; // who isn't may have become one just now
    // With the queue full, AfterFetch would drop the line, so a member's line is then shown at
    // once, ahead of those that wait.
    if (isMember && (m_Fetches.empty() || m_Fetches.back().size() >= MOST_WAITING))
        return add(message, writer);

    const auto held = [this] { return ChatManager::Instance()->ChatClient().TryGetChannel(ChatChannel()); };
    // A writer who isn't a known member needs a fetch begun from now on; for a member the one
    // under way will do. If he is gone from the list afterwards, his earlier entry is used, so
    // that the line about his leaving still appears.
    AfterFetch(!isMember, [=, this, subscription = held()] {
        const auto listed = FindWriter(SenderOf(message));
        if (held() == subscription) // else the service tells it again
            add(message, listed ? listed : writer);
    });
}

// Notices.

void ClanManager::OnClanActionMessage(const std::string& channel, const std::string& sender, const std::string& text)
{
    if (!m_CurrentClan || channel != ActionChannel())
        return;

    const auto container = ReadJson<ClanMessageContainer>(text, CHAT_KEYS);
    const auto read = [&]<class Record>(void (ClanManager::*handler)(const Record&)) {
        container.ReadFrom<Record>(sender, std::bind_front(handler, this));
    };
    // The player's own messages come back to him. Only answers are read then, since OnResponse
    // raises the event for those he sent.
    const bool isEcho = sender == GameDataManager::PlayerId;
    switch (container.GetMessageType())
    {
    case ClanMessageType::PlayerUpdate:
        return isEcho ? void() : read(&ClanManager::OnPlayerUpdate);
    case ClanMessageType::ClanRequest:
        return isEcho ? void() : read(&ClanManager::OnRequest);
    case ClanMessageType::ClanResponse:
        return read(&ClanManager::OnResponse);
    case ClanMessageType::SettingsUpdated:
        return isEcho ? void() : read(&ClanManager::OnSettingsUpdated);
    case ClanMessageType::TextMessage:
        return;
    }
}

void ClanManager::OnPlayerUpdate(const ClanPlayerUpdateMessage& notice)
{
    const bool isGone =
        notice.UpdateType == ClanPlayerUpdateType::Kicked || notice.UpdateType == ClanPlayerUpdateType::Left;
    if (isGone && notice.PlayerId == GameDataManager::PlayerId)
        return OnDismissedBy(notice.SenderPlayerId);

    Reload("playerupdate", [this, isGone, id = notice.PlayerId] {
        if (isGone)
            ClanLeftEvent(true, id);
    });
}

void ClanManager::OnRequest(const ClanRequestMessage& notice)
{
    Reload("request", [this, id = notice.RequestingPlayerId] { ClanJoinedEvent(false, id); });
}

void ClanManager::OnResponse(const ClanResponseMessage& notice)
{
    const auto& id = notice.RequestingPlayerId;
    const bool isOwnRequest = id == GameDataManager::PlayerId;
    if (isOwnRequest && !notice.IsAccepted)
        return OnDismissedBy(notice.SenderPlayerId);
    if (notice.SenderPlayerId == GameDataManager::PlayerId)
        return ClanJoinedEvent(true, id);

    // The lambda holds its own copy of id, as the notice may be gone when the reply comes.
    Reload("response", [this, isOwnRequest, id] { isOwnRequest ? OnAccepted() : ClanJoinedEvent(true, id); });
}

void ClanManager::OnAccepted()
{
    if (IsPending() || IsChatEnabled()) // it isn't true, or no news
        return;
    OpSubscribeChatChannel();
    ClanJoinedEvent(true, GameDataManager::PlayerId);
}

void ClanManager::OnSettingsUpdated(const ClanSettingsUpdatedMessage&)
{
    Reload("playerupdate", [this] { ClanSettingsUpdatedEvent(true, CurrentClan()); });
}

void ClanManager::OnDismissedBy(const std::string& senderId)
{
    // Ranks are those of the last record. An Officer's word puts a Member out at once; against
    // another Officer it only causes a fetch, whose NotFound would do the same.
    const auto rank = m_CurrentClan->GetMemberRole(senderId);
    if (rank >= ClanRole::Officer && rank > m_CurrentClan->GetMemberRole(GameDataManager::PlayerId))
        return OnDismissed();
    AfterFetch(true, [] {}); // which tells whether it is true
}

void ClanManager::OnDismissed()
{
    // The clan goes first, so that listeners find the player without one.
    ForgetClan();
    ClanLeftEvent(true, GameDataManager::PlayerId);
}
