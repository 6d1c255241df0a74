#pragma once

#include "engine/base/Enumeration.h"

// The numbers by which messages and their contents are known. Most are plain ones, which share their range with the
// game's own.

namespace Realtime
{
/// What a client asks a server.
enum OperationCode : uint8_t
{
    GetRegions = 220,
    Authenticate = 221,
    FindFriends = 222,
    SetPlayerProperties = 223,
    JoinRandomRoom = 225,
    JoinRoom = 226,
    CreateRoom = 227,
    JoinLobby = 229
};
ENUMERATION(OperationCode, GetRegions, Authenticate, FindFriends, SetPlayerProperties, JoinRandomRoom, JoinRoom,
            CreateRoom, JoinLobby)

/// How an operation went. Codes from 1 on are the game's refusals; their answers have its cause.
enum class ReturnCode : int16_t
{
    Ok = 0,
    RefusedByGame = 1,
    NotPossible = -1,
    AuthenticationFailed = -2,
    UnknownRegion = -3,
    UnknownRoom = -4,
    UnknownPlugin = -5,
    RoomExists = -6,
    RoomClosed = -7,
    RoomFull = -8,
    NoMatch = -9
};
ENUMERATION(ReturnCode, Ok, RefusedByGame, NotPossible, AuthenticationFailed, UnknownRegion, UnknownRoom, UnknownPlugin,
            RoomExists, RoomClosed, RoomFull, NoMatch)

/// What the service itself tells its clients.
enum EventCode : uint8_t
{
    PlayerCounts = 226,
    RoomListUpdate = 229, ///< the rooms of the lobby have changed
    RoomList = 230,       ///< the rooms of the lobby at first
    Replaced = 252,       ///< the user has entered a room over another link, and this one ends
    PropertiesChanged = 253,
    Leave = 254,
    Join = 255
};

/// Where a message holds what.
enum ParameterCode : uint8_t
{
    Cause = 0,     ///< of a refusal: the game's own number for the reason
    RoomNames = 2, ///< of friends, in the order in which they were asked for; empty for one in no room
    Record = 200,  ///< the record that the message is about
    PluginName = 201,
    Players = 202,     ///< who is in the room
    ClientTime = 203,  ///< when a client asked for the service's time, in milliseconds on its own clock
    ServiceTime = 204, ///< the answer
    IsOpen = 205,      ///< whether players may join the room, when that changes
    RoomProperties = 248,
    PlayerProperties = 249,
    ActorNr = 254
};
}
