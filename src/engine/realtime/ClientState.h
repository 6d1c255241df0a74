#pragma once

#include "engine/base/Enumeration.h"

namespace Realtime
{
/// How far a client has come.
enum class ClientState
{
    Disconnected,
    ConnectingToNameServer,
    ConnectedToNameServer,
    ConnectingToMasterServer,
    ConnectedToMasterServer,
    JoinedLobby,
    Joining, ///< from the master server's good answer until the game server has let the player into the room
    Joined,
    Disconnecting
};
ENUMERATION(ClientState, Disconnected, ConnectingToNameServer, ConnectedToNameServer, ConnectingToMasterServer,
            ConnectedToMasterServer, JoinedLobby, Joining, Joined, Disconnecting)

/// What a server is there for.
enum class ServerKind
{
    NameServer,   ///< knows the regions
    MasterServer, ///< knows the rooms of a region
    GameServer    ///< runs rooms
};
ENUMERATION(ServerKind, NameServer, MasterServer, GameServer)

/// What happens to the link to a server.
enum class StatusCode
{
    Connected = 1024,
    Disconnected = 1025
};
ENUMERATION(StatusCode, Connected, Disconnected)

/// Why a client was last disconnected.
enum class DisconnectCause
{
    None,
    DisconnectedByClient,
    ServerUnreachable,
    ConnectionLost,
    AuthenticationRefused,
    TimedOut,
    LoggedInElsewhere ///< the account plays on another device now
};
ENUMERATION(DisconnectCause, None, DisconnectedByClient, ServerUnreachable, ConnectionLost, AuthenticationRefused,
            TimedOut, LoggedInElsewhere)
}
