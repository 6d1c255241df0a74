#pragma once

#include "engine/realtime/Message.h"
#include "engine/realtime/Player.h"
#include "engine/realtime/RoomInfo.h"

namespace Realtime
{
/// The room that the local player is in, with all its properties. The game derives its own rooms from it.
class Room : public RoomInfo
{
public:
    explicit Room(std::string name) { Name = std::move(name); }
    virtual ~Room() = default;

    std::map<int32_t, Player> Players; ///< by actor number

    /// Takes over what the game server says of the room when it lets the player in.
    void Fill(const Parameters& answer);

    /// Takes over what an event says of players and properties.
    void Apply(const EventData& event);
};
}
