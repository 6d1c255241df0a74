#pragma once

#include <cstdint>

namespace Realtime
{
/// Seconds as whole milliseconds, which wrap as those of the service's clock do.
constexpr uint32_t ToMilliseconds(double seconds)
{
    return static_cast<uint32_t>(static_cast<int64_t>(seconds * 1000));
}

/// What has gone to and fro since the figures were last reset. Times are in milliseconds.
struct Traffic
{
    uint32_t Elapsed = 0; ///< since the reset
    uint32_t MessagesOut = 0;
    uint32_t MessagesIn = 0;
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
}
