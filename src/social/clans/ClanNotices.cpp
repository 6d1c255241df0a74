#include "social/clans/ClanNotices.h"

#include "social/clans/ClanManager.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"

void ClanNotices::TakeRecord(const std::shared_ptr<Models::ApiClan>& record) const
{
    GameDataManager::Profile()->Clan = record;
    m_CurrentClan->Update(*record);
}

void ClanNotices::RefreshClanData(const std::string& clanId, std::function<void(bool)> onDone)
{
    if (clanId.empty())
        return Log::Error("ClanId was null, can't refresh ClanData.");

    const auto onReply = [this, onDone](const std::shared_ptr<Models::ApiClan>& record) {
        const bool isLoaded = IsInSameClan(record);
        if (isLoaded)
            TakeRecord(record);
        if (onDone)
            onDone(isLoaded);
    };
    WebClient::GetClan(GameDataManager::PlayerId, onReply, [onReply](const WebRequestError&) { onReply({}); });
}

void ClanNotices::Reload(std::string_view kind, std::function<void()> then)
{
    RefreshClanData(m_CurrentClan->Id, [=, this, id = m_CurrentClan->Id](bool) {
        if (!m_CurrentClan || m_CurrentClan->Id != id)
            return;
        Log::Info(Format("Clan {0} received, updated ClanData!", kind));
        then();
    });
}

void ClanNotices::OnClanActionMessage(const std::string& channel, const std::string& sender, const std::string& text)
{
    if (!m_CurrentClan || channel != ActionChannel())
        return;

    const auto container = ReadJson<ClanMessageContainer>(text, CHAT_KEYS);
    const auto read = [&]<class Record>(void (ClanNotices::*handler)(const Record&)) {
        container.ReadFrom<Record>(sender, std::bind_front(handler, this));
    };
    const bool isEcho = sender == GameDataManager::PlayerId;
    switch (container.GetMessageType())
    {
    case ClanMessageType::PlayerUpdate:
        return isEcho ? void() : read(&ClanNotices::OnPlayerUpdate);
    case ClanMessageType::ClanRequest:
        return isEcho ? void() : read(&ClanNotices::OnRequest);
    case ClanMessageType::ClanResponse:
        return read(&ClanNotices::OnResponse);
    case ClanMessageType::SettingsUpdated:
        return isEcho ? void() : read(&ClanNotices::OnSettingsUpdated);
    case ClanMessageType::TextMessage:
        return;
    }
}

void ClanNotices::OnPlayerUpdate(const ClanPlayerUpdateMessage& notice)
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

void ClanNotices::OnRequest(const ClanRequestMessage& notice)
{
    Reload("request", [this, id = notice.RequestingPlayerId] { ClanJoinedEvent(false, id); });
}

void ClanNotices::OnResponse(const ClanResponseMessage& notice)
{
    const auto& id = notice.RequestingPlayerId;
    const bool isOwnRequest = id == GameDataManager::PlayerId;
    if (isOwnRequest && !notice.IsAccepted)
        return OnDismissedBy(notice.SenderPlayerId);
    if (notice.SenderPlayerId == GameDataManager::PlayerId)
        return ClanJoinedEvent(true, id);

    Reload("response", [this, isOwnRequest, id] {
        if (isOwnRequest && IsPending())
            return;
        if (isOwnRequest)
            OpSubscribeChatChannel();
        ClanJoinedEvent(true, id);
    });
}

void ClanNotices::OnSettingsUpdated(const ClanSettingsUpdatedMessage&)
{
    Reload("playerupdate", [this] { ClanSettingsUpdatedEvent(true, CurrentClan()); });
}

void ClanNotices::OnDismissedBy(const std::string& senderId)
{
    const auto rank = m_CurrentClan->GetMemberRole(senderId);
    if (rank >= ClanRole::Officer && rank > m_CurrentClan->GetMemberRole(GameDataManager::PlayerId))
        return OnDismissed();

    WebClient::GetClan(
        GameDataManager::PlayerId,
        [this](const std::shared_ptr<Models::ApiClan>& record) {
            if (IsInSameClan(record))
                TakeRecord(record);
        },
        [this, clan = m_CurrentClan](const WebRequestError& error) {
            if (clan == m_CurrentClan && error.HttpStatusCode == HttpStatusCode::NotFound)
                OnDismissed();
        });
}

void ClanNotices::OnDismissed()
{
    ForgetClan();
    ClanLeftEvent(true, GameDataManager::PlayerId);
}
