#pragma once

#include "server/Strangers.h"
#include "server/chat/ChatHub.h"

#include <thread>

/// What a chat service needs of the world around it. All calls come on the service's own thread.
struct ChatServiceSettings
{
    uint16_t Port = 0; ///< 0 for any free one

    /// Whether what a client has brought proves that it is this user.
    std::function<bool(const std::string& user, const Chat::Properties& credentials)> Authenticate;

    /// Hears a private message that was flagged for the web hook, before it's delivered; may be none.
    std::function<void(const std::string& sender, const std::string& recipient, const std::string& message)> Hook;

    /// Whether a user may subscribe a channel; without it, anybody may subscribe any.
    std::function<bool(const std::string& user, const std::string& channel)> Admits;

    /// For how long a client may hold a link without having proved who it is.
    std::chrono::milliseconds Patience{Realtime::Endpoint::SILENCE_LIMIT};
};

/// The chat service in miniature. It runs in a thread of its own for as long as it lives.
class ChatService
{
public:
    explicit ChatService(ChatServiceSettings settings);

    /// Where clients find it.
    std::string Address() const { return m_Endpoint.OwnAddress().ToText(); }

    /// Ends every connection and takes no new one, or goes back to work.
    void SetDown(bool isDown) { m_IsDown = isDown; }

private:
    void Run(const std::stop_token& end);
    void Take(const Realtime::Arrival& arrival);
    void Authenticate(Realtime::LinkId link, const Chat::Packet& packet);
    void Drop(Realtime::LinkId link);

    const ChatServiceSettings m_Settings;
    Realtime::Endpoint m_Endpoint;
    std::map<std::string, Realtime::LinkId> m_Links; ///< of the users who have proved who they are
    std::map<Realtime::LinkId, std::string> m_Users;
    Strangers m_Strangers;
    ChatHub m_Hub;
    std::atomic<bool> m_IsDown = false;
    std::jthread m_Thread;
};
