#include "social/chat/ChatConnection.h"

#include "core/settings/Settings.h"
#include "engine/base/Utf.h"
#include "social/chat/ChatManager.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/records/Session.h"

using Chat::ChatState;

static constexpr float RECONNECT_SECONDS = 1;
static constexpr std::size_t LONGEST_STATUS = 64; // characters; a longer one is cut to one less

void ChatConnection::ReplaceClient(const std::string& region)
{
    Disconnect();
    m_ChatClient->Service();

    m_ChatClient = std::make_unique<Chat::ChatClient>(m_EventChatListener);
    m_ChatClient->ServerAddress = Settings::Deployment()->ChatServerAddress;
    m_ChatClient->ChatRegion = region;
    m_ChatClient->Credentials["session_token"] = GameDataManager::SessionToken;
}

void ChatConnection::Connect(bool refreshFriends)
{
    if (!IsDisconnected())
        return Log::Warning("Cannot connect to chat, you are already connected.");
    if (!refreshFriends)
    {
        m_ChatClient->Connect(Settings::AppConfig()->ChatCloudAppId.value_or(""), Settings::Global()->Version,
                              GameDataManager::PlayerId);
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

void ChatConnection::Disconnect()
{
    ++m_Disconnects;
    StopTask(std::exchange(m_AutoConnect, {}));
    m_ChatClient->Disconnect();
}

bool ChatConnection::IsConnected() const
{
    return m_ChatClient->State() == ChatState::ConnectedToFrontEnd;
}

bool ChatConnection::IsDisconnected() const
{
    return m_ChatClient->State() == ChatState::Disconnected || m_ChatClient->State() == ChatState::Uninitialized;
}

bool ChatConnection::IsSubscribedToChannel(std::string_view channel) const
{
    return m_ChatClient->TryGetChannel(channel) != nullptr;
}

void ChatConnection::KeepConnected()
{
    if (!m_AutoConnect)
        m_AutoConnect = StartTask(AutoConnect());
}

Task ChatConnection::AutoConnect()
{
    while (true)
    {
        // Two games of one player would take the connection from each other for ever.
        if (m_ChatClient->State() == ChatState::Disconnected && !m_ChatClient->IsDisplaced())
            Connect(false);
        co_await Seconds(RECONNECT_SECONDS);
    }
}

void ChatConnection::OnUpdate()
{
    MonoSingleton::OnUpdate();
    m_ChatClient->Service();
}

void ChatConnection::OnQuit()
{
    MonoSingleton::OnQuit();
    Disconnect();
}

// What the friends see.

void ChatConnection::SendSetOnlineStatus(int32_t status)
{
    m_OnlineStatus = status;
    m_ChatClient->SetOnlineStatus(status);
    ProfileUpdatedEvent();
}

void ChatConnection::SendSetPlayerName(const std::string& name)
{
    SetProfile({name, m_StatusMessage});
}

void ChatConnection::SendSetStatusMessage(std::string_view text)
{
    const auto trimmed = Trim(text);
    m_StatusMessage = Utf16Length(trimmed) > LONGEST_STATUS ? TruncateUtf16(trimmed, LONGEST_STATUS - 1) : trimmed;
    SetProfile({GameDataManager::PlayerName(), m_StatusMessage});
}

void ChatConnection::SendSetProfileIconUpdated()
{
    SetProfile({GameDataManager::PlayerName(), m_StatusMessage, true});
}

void ChatConnection::SetProfile(const ChatProfile& profile)
{
    m_ChatClient->SetOnlineStatus(m_OnlineStatus, WriteJson(profile, CHAT_KEYS));
    ProfileUpdatedEvent();
}
