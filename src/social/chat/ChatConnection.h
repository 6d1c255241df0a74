#pragma once

#include "core/util/MonoSingleton.h"
#include "core/util/UpdateOrder.h"
#include "engine/chat/ChatClient.h"
#include "social/chat/ChatEventListener.h"

class ChatManager;
struct ChatProfile;

/// The one connection to the chat service, and what the player's friends see of him there. Once it has stood, it is
/// made anew whenever it breaks, until the player is logged out or connects on another device.
class ChatConnection : public MonoSingleton<ChatManager>
{
public:
    static constexpr int ORDER = UpdateOrder::Services;

    /// Connects, unless the client is connected or on its way; if asked to, it fetches the list of friends before.
    void Connect(bool refreshFriends);

    /// Leaves the service until somebody connects again.
    void Disconnect();

    /// Whether the connection stands, and whether none is even being made.
    bool IsConnected() const;
    bool IsDisconnected() const;

    /// Whether one is being made, or the list of friends is being fetched for that.
    bool IsConnecting() const { return !IsConnected() && (!IsDisconnected() || m_Fetches > 0); }

    /// The client of the service; before the first login, one that takes nothing.
    Chat::ChatClient& ChatClient() const { return *m_ChatClient; }

    /// Whether the client holds a channel or a conversation with this name.
    bool IsSubscribedToChannel(std::string_view channel) const;

    /// Tell the player's friends his status, his new name, what he says of himself, or that he has a new picture.
    void SendSetOnlineStatus(int32_t status);
    void SendSetPlayerName(const std::string& name);
    void SendSetStatusMessage(std::string_view text);
    void SendSetProfileIconUpdated();

    /// What they were told last.
    int32_t OnlineStatus() const { return m_OnlineStatus; }
    const std::string& StatusMessage() const { return m_StatusMessage; }

    /// Raised when they have been told anything.
    Event<> ProfileUpdatedEvent;

    /// Raised for each state that the client comes to.
    Event<Chat::ChatState> ChatStatusChangedEvent;

    DESCRIBE_AFTER(MonoSingleton, ChatConnection)

protected:
    void OnQuit() override;

    /// Ends the connection of the last login, so that all hear of it, and makes a client for the present one.
    void ReplaceClient(const std::string& region);

    /// Takes note that the connection stands.
    void KeepConnected();

private:
    void OnUpdate() override;

    Task AutoConnect();
    void SetProfile(const ChatProfile& profile);

    ChatEventListener m_EventChatListener;
    std::unique_ptr<Chat::ChatClient> m_ChatClient = std::make_unique<Chat::ChatClient>(m_EventChatListener);
    TaskHandle m_AutoConnect;   ///< while the connection is to be kept
    uint32_t m_Disconnects = 0; ///< a list of friends that was asked for before the last of them is dropped
    int32_t m_Fetches = 0;      ///< such lists that are on their way
    int32_t m_OnlineStatus = Chat::ChatUserStatus::Offline;
    std::string m_StatusMessage;
};
