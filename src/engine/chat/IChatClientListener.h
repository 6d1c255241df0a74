#pragma once

#include "engine/base/Enumeration.h"
#include "engine/base/Log.h"
#include "engine/realtime/Value.h"

namespace Chat
{
/// How far a client has come.
enum class ChatState
{
    Uninitialized = 0,
    Authenticating = 3,
    ConnectingToFrontEnd = 6,
    ConnectedToFrontEnd = 7,
    Disconnecting = 10,
    Disconnected = 11
};
ENUMERATION(ChatState, Uninitialized, Authenticating, ConnectingToFrontEnd, ConnectedToFrontEnd, Disconnecting,
            Disconnected)

/// What a user says of his presence.
namespace ChatUserStatus
{
constexpr int32_t Offline = 0;
constexpr int32_t Online = 2;
}

/// Hears what a chat client has to report. Each call may use the client; an error in it is logged, and ends only
/// itself.
class IChatClientListener
{
public:
    using Texts = std::vector<std::string>;

    virtual ~IChatClientListener() = default;

    /// When something is worth a developer's notice.
    virtual void DebugReturn(LogType /*level*/, const std::string& /*message*/) {}

    /// When the connection has ended or couldn't be made, and when it stands; both after the change of state. No
    /// channel is listed then.
    virtual void OnDisconnected() {}
    virtual void OnConnected() {}
    virtual void OnChatStateChange(ChatState /*state*/) {}

    /// When lines were published in a channel, the client's own too, or are replayed from its history.
    virtual void OnGetMessages(const std::string& /*channel*/, const Texts& /*senders*/, const Texts& /*messages*/) {}

    /// When a user has written to this one, and as the echo of what this one has written.
    virtual void OnPrivateMessage(const std::string& /*sender*/, const std::string& /*message*/,
                                  const std::string& /*channel*/)
    {
    }

    /// When the service has granted or refused subscriptions, and when it has ended some.
    virtual void OnSubscribed(const Texts& /*channels*/, const std::vector<bool>& /*results*/) {}
    virtual void OnUnsubscribed(const Texts& /*channels*/) {}

    /// When a friend is added, and whenever he changes his status or its message.
    virtual void OnStatusUpdate(const std::string& /*user*/, int32_t /*status*/, bool /*gotMessage*/,
                                const std::string& /*message*/)
    {
    }

    /// When a channel has been listed, with the properties that it has now; before its history is replayed.
    virtual void OnSubscribed(const std::string& /*channel*/, const Realtime::Properties& /*properties*/) {}

    /// When a subscriber has changed these properties of a channel.
    virtual void OnChannelPropertiesUpdated(const std::string& /*channel*/, const std::string& /*sender*/,
                                            const Realtime::Properties& /*changes*/)
    {
    }

    /// When another user has come to a channel that publishes its subscribers, or has left it.
    virtual void OnUserSubscribed(const std::string& /*channel*/, const std::string& /*user*/) {}
    virtual void OnUserUnsubscribed(const std::string& /*channel*/, const std::string& /*user*/) {}

    /// When the service has refused something.
    virtual void OnErrorInfo(const std::string& /*channel*/, const std::string& /*error*/) {}
};
}
