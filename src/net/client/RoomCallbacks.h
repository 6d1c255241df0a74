#pragma once

#include "engine/realtime/ClientState.h"
#include "net/protocol/RoomEnterFailureCause.h"

#include <functional>

namespace Realtime
{
class Room;
}

/// Takes the reason why the player isn't connected to the room service any more.
using DisconnectHandler = std::function<void(Realtime::DisconnectCause)>;

/// Whom a request to the room service tells how it ended: one of them, or nobody when another request has taken its
/// place. Any may be missing.
struct RequestCallbacks
{
    std::function<void()> OnSuccess;
    std::function<void()> OnFailure;
    DisconnectHandler OnDisconnect; ///< also when it took too long
};

/// The same for a request that leads into a room. It ends with the game's start when somebody wants to know of that,
/// else once the player is in the room.
struct RoomCallbacks
{
    std::function<void(const Realtime::Room&)> OnRoomEntered;
    std::function<void(RoomEnterFailureCause)> OnRoomEnterFailed;
    std::function<void()> OnGameStarted;
    DisconnectHandler OnDisconnect; ///< also when it took too long
};
