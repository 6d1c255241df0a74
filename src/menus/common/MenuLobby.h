#pragma once

#include "engine/base/Ref.h"

class GameClient;

/// The lobby in which players look for matches, as the menus watch it.
namespace MenuLobby
{
/// What stands in place of a value that isn't known without a connection.
inline constexpr auto NOT_CONNECTED_VALUE = "-";

/// The client of the room service while it is in the lobby, else empty.
Ref<GameClient> Client();

/// Enters the lobby anew.
void Join();

/// Enters the lobby, unless the client is there or knows of no region.
void JoinIfOutside();
}
