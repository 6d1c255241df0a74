#pragma once

#include "engine/base/Describe.h"
#include "engine/realtime/Value.h"

namespace Realtime
{
/// A player as others in the room see them.
struct Player
{
    int32_t ActorNumber = 0; ///< names the player within the room
    std::string UserId;      ///< empty when the room keeps it to itself
    std::string NickName;
    Properties CustomProperties;
    DESCRIBE(Player, ActorNumber, UserId, NickName, CustomProperties)
};
}
