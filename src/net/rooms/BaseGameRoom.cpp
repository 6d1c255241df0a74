/*
 * Turns events into hook calls on the room itself, and keeps one table of factories by plugin
 * name, which Register fills and Create reads, so a mode must register before its rooms are made.
 */
#include "net/rooms/BaseGameRoom.h"

#include "net/wire/RoomMessage.h"

BaseGameRoom::BaseGameRoom(std::string name, uint32_t creationTime)
    : Realtime::Room(std::move(name))
    , CreationTime(creationTime)
{
}

void BaseGameRoom::OnEvent(const Realtime::EventData& event)
{
    ReceiveMessage<GameRoomEvents>(event, *this);
}

/// Made when first used, since modes register before the program's start.
static auto& Factories()
{
    static std::map<std::string, BaseGameRoom::Factory> factories;
    return factories;
}

void BaseGameRoom::Register(const std::string& plugin, Factory factory)
{
    // A second registration under the same plugin name replaces the first.
    Factories()[plugin] = std::move(factory);
}

std::shared_ptr<BaseGameRoom> BaseGameRoom::Create(const std::string& plugin, std::string name, uint32_t creationTime)
{
    const auto found = Factories().find(plugin);
    return found == Factories().end() ? nullptr : found->second(std::move(name), creationTime);
}
