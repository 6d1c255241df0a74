#pragma once

#include "engine/realtime/Value.h"

namespace Chat
{
/// A channel that the client has subscribed, or its conversation with one user.
struct ChatChannel
{
    std::string Name;
    Realtime::Properties Properties; ///< as the service told them last
    int32_t MaxSubscribers = 0;      ///< 0 for any number
    Realtime::Properties Requested;  ///< those with which the client has subscribed it, which no other user can change
    int32_t Missed = 0;              ///< lines that came while the client was away; it is told them once it is back
};

/// What the first subscriber of a channel decides.
struct ChannelCreationOptions
{
    bool PublishSubscribers = false; ///< whether the subscribers hear who comes and leaves
    int32_t MaxSubscribers = 0;      ///< 0 for any number
};
}
