#pragma once

#include "engine/base/Describe.h"
#include "engine/realtime/Value.h"

namespace Realtime
{
enum class LobbyType
{
    Default,
    Sql ///< a random join may choose among its rooms by an SQL condition
};

/// A list of rooms that a player can look at and be sent to.
struct Lobby
{
    std::string Name; ///< empty for the usual one
    LobbyType Type = LobbyType::Default;
    DESCRIBE(Lobby, Name, Type)

    bool operator==(const Lobby&) const = default;
};

/// How a new room is to be.
struct RoomOptions
{
    bool IsVisible = true;  ///< whether the lobby shows it and sends players
    bool IsOpen = true;     ///< whether players may join
    uint8_t MaxPlayers = 0; ///< 0 sets no limit
    Properties CustomRoomProperties;
    std::vector<std::string> CustomRoomPropertiesForLobby; ///< the keys of those that the lobby shows
    std::vector<std::string> Plugins;                      ///< the name of what runs the room, or nothing
    bool PublishUserId = false;
    DESCRIBE(RoomOptions, IsVisible, IsOpen, MaxPlayers, CustomRoomProperties, CustomRoomPropertiesForLobby, Plugins,
             PublishUserId)
};

/// Which rooms a player may be sent to.
struct RandomRoomRequest
{
    Properties ExpectedProperties; ///< that the room must have
    uint8_t MaxPlayers = 0;        ///< that the room must allow; 0 is any
    Realtime::Lobby Lobby;
    std::string Filter;                     ///< an SQL condition on the properties that the lobby shows; empty for none
    std::vector<std::string> ExpectedUsers; ///< for whom places must be free too
    DESCRIBE(RandomRoomRequest, ExpectedProperties, MaxPlayers, Lobby, Filter, ExpectedUsers)
};
}
