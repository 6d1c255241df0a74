#pragma once

#include "engine/realtime/Player.h"

class HostedRoom;

/// Gives one kind of room its behaviour. All calls come on the service's thread.
class RoomPlugin
{
public:
    explicit RoomPlugin(HostedRoom& room) : m_Room(room) {}
    virtual ~RoomPlugin() = default;
    RoomPlugin(const RoomPlugin&) = delete;
    RoomPlugin& operator=(const RoomPlugin&) = delete;

    /// When a player has joined and knows the room.
    virtual void OnJoin(const Realtime::Player&) {}

    /// When a player leaves by his own will, and isn't only cut off; OnLeave follows.
    virtual void OnQuit(const Realtime::Player&) {}

    /// When a player has left.
    virtual void OnLeave(const Realtime::Player&) {}

    /// When a player has raised one of the codes that he may. Players hear only what the room tells them itself.
    virtual void OnOperation(const Realtime::Player& player, uint8_t code, const Realtime::Parameters& content) = 0;

    /// Again and again, some milliseconds apart.
    virtual void OnTick() {}

protected:
    HostedRoom& m_Room;
};
