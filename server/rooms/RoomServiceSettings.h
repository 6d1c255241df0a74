#pragma once

#include "engine/base/Clock.h"
#include "engine/realtime/Endpoint.h"
#include "engine/realtime/Requests.h"
#include "server/rooms/RoomPlugin.h"

#include <functional>
#include <memory>

/// What the owner of a room service decides. A port of 0 is any free one.
struct RoomServiceSettings
{
    /// A region, and the address on this machine that its servers have for themselves.
    struct Region
    {
        std::string Code;
        std::string Host;
        int Distance = 0; ///< the milliseconds for which it holds back the answer to a ping
    };

    using PluginMaker = std::function<std::unique_ptr<RoomPlugin>(HostedRoom&)>;

    std::string Host = "127.0.0.1"; ///< of the name server
    uint16_t NameServerPort = 0;
    uint16_t MasterServerPort = 0; ///< the same in every region
    uint16_t EchoPort = 0;         ///< the same in every region
    std::vector<Region> Regions{{"eu", "127.0.1.1"}};

    /// Says whether a client is the user that it claims to be. It is called on the service's thread.
    std::function<bool(const Realtime::AuthenticationRequest&)> Authenticate;

    /// Says whether a player may make a room with these options; without it, any.
    std::function<bool(const Realtime::RoomOptions&)> Allows;

    std::map<std::string, PluginMaker> Plugins; ///< by the name that a room asks for
    std::vector<std::string> FilterKeys;        ///< the properties of a room that a filter may speak of
    uint8_t LastPlayerCode = 0;                 ///< players may raise the codes from 1 to this one
    uint32_t ClockStart = 0;                    ///< what the service's clock shows at first, in milliseconds
    bool HasFaultyNetwork = false;              ///< lets datagrams be lost and delayed, as the faults say

    /// For how long a client may hold a link without having got anything that it asked for.
    std::chrono::milliseconds Patience{Realtime::Endpoint::SILENCE_LIMIT};

    /// Now on the service's clock, in milliseconds; it goes on from 0 after the last of 32 bits.
    uint32_t Time() const { return ClockStart + Realtime::ToMilliseconds(Clock::Seconds()); }
};
