#include "core/flow/GameManager.h"
#include "core/settings/PlayerPrefsUtil.h"
#include "core/settings/Settings.h"
#include "engine/base/Utf.h"
#include "social/chat/ChatManager.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/records/Session.h"

using Chat::ChatState;

static constexpr float RECONNECT_SECONDS = 1;

void ChatManager::PrepareClient(const std::string& region)
{
    Disconnect();
    m_ChatClient->Service();
    m_ChatClient->ServerAddress = Settings::Deployment()->ChatServerAddress;
    m_ChatClient->ChatRegion = region;
    m_ChatClient->Credentials["session_token"] = GameDataManager::SessionToken;
}

void ChatManager::Connect(bool refreshFriends)
{
    if (!IsDisconnected())
        return Log::Warning("Cannot connect to chat, you are already connected.");
    if (!refreshFriends)
    {
        SaveHistories(); // with the new link the service forgets what has come
        m_ChatClient->Connect(Settings::AppConfig()->ChatCloudAppId.value_or(""), Settings::Global()->Version,
                              GameDataManager::PlayerId,
                              PlayerPrefsUtil::GetSerializableObject<Chat::Heard>(LastMessageKey()));
        return;
    }

    const auto goOn = [this, disconnects = m_Disconnects](const std::shared_ptr<Models::FriendList>& friends) {
        --m_Fetches;
        if (disconnects != m_Disconnects)
            return;
        friends ? GameDataManager::SetFriends(*friends) : Log::Error("Error refreshing friend list.");
        Connect(false);
    };
    ++m_Fetches;
    WebClient::GetFriends(
        goOn, [goOn](const WebRequestError&) { goOn({}); }, GameDataManager::PlayerId);
}

void ChatManager::Disconnect()
{
    ++m_Disconnects;
    StopTask(std::exchange(m_AutoConnect, {}));
    m_ChatClient->Disconnect();
}

bool ChatManager::IsConnected() const
{
    return m_ChatClient->State() == ChatState::ConnectedToFrontEnd;
}

bool ChatManager::IsDisconnected() const
{
    return m_ChatClient->State() == ChatState::Disconnected || m_ChatClient->State() == ChatState::Uninitialized;
}

bool ChatManager::IsSubscribedToChannel(std::string_view channel) const
{
    return m_ChatClient->TryGetChannel(channel) != nullptr;
}

Task ChatManager::AutoConnect()
{
    while (true)
    {
        // Two games of one player would take the connection from each other for ever.
        if (m_ChatClient->State() == ChatState::Disconnected && !m_ChatClient->IsDisplaced())
            Connect(false);
        co_await Seconds(RECONNECT_SECONDS);
    }
}

void ChatManager::OnUpdate()
{
    MonoSingleton::OnUpdate();
    m_ChatClient->Service();
    if (!GameManager::IsMultiplayer()) // whose frames have no time to write
        SaveHistories();
}

// What the friends see.

void ChatManager::SendSetOnlineStatus(int32_t status)
{
    m_OnlineStatus = status;
    m_ChatClient->SetOnlineStatus(status);
    ProfileUpdatedEvent();
}

void ChatManager::SendSetPlayerName(const std::string& name)
{
    SetProfile({name, m_StatusMessage});
}

void ChatManager::SendSetStatusMessage(std::string_view text)
{
    const auto trimmed = Trim(text);
    constexpr auto LONGEST = ChatFriend::LONGEST_STATUS;
    m_StatusMessage = Utf16Length(trimmed) > LONGEST ? TruncateUtf16(trimmed, LONGEST - 1) : trimmed;
    SetProfile({GameDataManager::PlayerName(), m_StatusMessage});
}

void ChatManager::SendSetProfileIconUpdated()
{
    SetProfile({GameDataManager::PlayerName(), m_StatusMessage, true});
}

void ChatManager::SetProfile(const ChatProfile& profile)
{
    m_ChatClient->SetOnlineStatus(m_OnlineStatus, WriteJson(profile, CHAT_KEYS));
    ProfileUpdatedEvent();
}
