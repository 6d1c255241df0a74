#pragma once

#include "engine/base/Describe.h"
#include "engine/realtime/Value.h"

namespace Realtime
{
/// A room as a lobby lists it.
struct RoomInfo
{
    std::string Name;
    int32_t PlayerCount = 0;
    uint8_t MaxPlayers = 0; ///< 0 for any number
    bool IsOpen = true;
    bool IsVisible = true;
    Properties CustomProperties; ///< those that the lobby shows
    DESCRIBE(RoomInfo, Name, PlayerCount, MaxPlayers, IsOpen, IsVisible, CustomProperties)

    /// One line for logs.
    std::string ToText() const;
};
}
