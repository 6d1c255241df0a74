#pragma once

#include "engine/realtime/Room.h"
#include "net/rooms/GameRoomEvents.h"
#include "net/rooms/GameRoomOperations.h"

/// The room of a match, as its players have it: they tell the room's server by its operations, and the server tells
/// them by its hooks, which each mode answers in its own way. A client is attached by two listeners: one raises what
/// SendOperation sends, the other gives OnEvent all that the client hears.
class BaseGameRoom : public Realtime::Room, public GameRoomOperations, public GameRoomEvents, public Referable
{
public:
    BaseGameRoom(std::string name, uint32_t creationTime);

    uint32_t CreationTime; ///< the zero of the match's times, in milliseconds on the service's clock

    /// Calls the hook that an event is for; others call nothing.
    virtual void OnEvent(const Realtime::EventData& event);

    // Each mode has a room class of its own, known by the plugin that runs its rooms on the server.

    using Factory = std::function<std::shared_ptr<BaseGameRoom>(std::string name, uint32_t creationTime)>;

    /// Has the rooms of a plugin made in this way.
    static void Register(const std::string& plugin, Factory factory);

    /// Makes a room of the plugin; none when the plugin isn't known.
    static std::shared_ptr<BaseGameRoom> Create(const std::string& plugin, std::string name, uint32_t creationTime);
};
