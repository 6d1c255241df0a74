#pragma once

#include "engine/base/Enumeration.h"

#include <cstdint>

namespace Realtime
{
/// Seconds as whole milliseconds, which wrap as those of the service's clock do.
constexpr uint32_t ToMilliseconds(double seconds)
{
    return static_cast<uint32_t>(static_cast<int64_t>(seconds * 1000));
}

/// What the datagrams of one direction have carried. A command that is sent again counts again.
struct CommandCounts
{
    uint32_t Total() const { return Control + Fragments + Reliable + Unreliable; }

    uint32_t Control = 0;   ///< the transport's own, such as acknowledgements and pings
    uint32_t Fragments = 0; ///< of messages that are too large for a datagram
    uint32_t Reliable = 0;  ///< whole messages
    uint32_t Unreliable = 0;
    uint32_t Datagrams = 0;           ///< those with more than control in them
    uint32_t LastAcknowledgement = 0; ///< on the engine's clock, in milliseconds
    uint32_t LastReliable = 0;        ///< likewise, the last command that asked for one
};

/// What has gone to and fro since the figures were last reset. Times are in milliseconds.
struct Traffic
{
    uint32_t Elapsed = 0; ///< since the reset
    uint32_t MessagesOut = 0;
    uint32_t MessagesIn = 0;
    CommandCounts CommandsOut; ///< only while they are counted
    CommandCounts CommandsIn;
    uint32_t DatagramsOut = 0;
    uint32_t DatagramsIn = 0;
    uint32_t BytesOut = 0;
    uint32_t BytesIn = 0;
    uint32_t SinceLastReceive = 0;
    uint32_t LongestSendGap = 0;     ///< between two moments at which messages were sent
    uint32_t LongestDispatchGap = 0; ///< between two calls of Service
    uint32_t LongestEvent = 0;       ///< that handlers took for one event
    uint8_t LongestEventCode = 0;
};

enum class LinkState
{
    Disconnected,
    Connecting,
    Connected
};
ENUMERATION(LinkState, Disconnected, Connecting, Connected)

/// How a link stands, and how it is set up.
struct LinkDetails
{
    LinkState State = LinkState::Disconnected;
    uint32_t Number = 0; ///< by which the other side knows it
    uint32_t ChannelCount = 0;
    uint32_t LargestDatagram = 0; ///< in bytes
    uint32_t CommandsPerDatagram = 0;
    uint32_t PingInterval = 0;   ///< in milliseconds
    uint32_t WindowSize = 0;     ///< the bytes that may be on their way
    uint32_t BytesInTransit = 0; ///< those that are, and wait to be acknowledged
    uint32_t QueuedIn = 0;       ///< messages
    uint32_t QueuedOut = 0;
    uint32_t Resent = 0; ///< in the last ten seconds or so
    bool HasChecksum = false;
};
}
