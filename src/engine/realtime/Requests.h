#pragma once

#include "engine/realtime/Player.h"
#include "engine/realtime/Region.h"
#include "engine/realtime/RoomInfo.h"
#include "engine/realtime/RoomOptions.h"

#include <optional>

// The records that clients and servers send each other, but for those that the game sees as well.

namespace Realtime
{
/// Who a client is, and how it proves that.
struct AuthenticationRequest
{
    std::string AppId;
    std::string AppVersion;
    std::string UserId;
    Properties Credentials;
    std::string Region; ///< of which the name server shall name the master server
    DESCRIBE(AuthenticationRequest, AppId, AppVersion, UserId, Credentials, Region)
};

/// The room that a player wants to enter.
struct RoomRequest
{
    std::string Name;                       ///< empty lets the service name a new room
    std::optional<RoomOptions> Options;     ///< of the room when it has to be made; without them it must exist
    Realtime::Lobby Lobby;                  ///< that a new room belongs to
    std::vector<std::string> ExpectedUsers; ///< for whom places are kept free
    Realtime::Player Player;
    DESCRIBE(RoomRequest, Name, Options, Lobby, ExpectedUsers, Player)
};

/// Where a master server sends a player.
struct RoomPlace
{
    std::string Room;
    std::string Server; ///< the address of the game server
    DESCRIBE(RoomPlace, Room, Server)
};

/// How many players the region has.
struct PlayerNumbers
{
    int32_t InRooms = 0;
    int32_t OnMaster = 0;
    DESCRIBE(PlayerNumbers, InRooms, OnMaster)
};
}
