#pragma once

#include "engine/realtime/Endpoint.h"
#include "engine/realtime/Message.h"
#include "server/rooms/RoomServiceSettings.h"

#include <set>

/// A room with the players in it. Its plugin, if it has one, makes it more than a place to meet.
class HostedRoom
{
public:
    /// Takes a message on its way to a player.
    using Outlet = std::function<void(Realtime::LinkId link, const Realtime::Bytes& message, bool isReliable)>;

    /// Makes the room that a request asks for.
    HostedRoom(const Realtime::RoomRequest& request, const RoomServiceSettings& settings, Outlet outlet);

    // For the plugin.

    /// The players in the room, by actor number.
    const std::map<int32_t, Realtime::Player>& Players() const { return m_Players; }

    /// Whether it keeps a place for somebody who hasn't come yet.
    bool ExpectsUsers() const { return m_Users.size() > m_Players.size(); }

    /// Keeps no place any more for who hasn't come by now.
    void GiveUpPlaces();

    /// Whether one of two users was expected by the other, or both by the same.
    bool AreTogether(const std::string& user, const std::string& other) const;

    /// How the room is: its options, with its properties as they are now.
    const Realtime::RoomOptions& Options() const { return m_Options; }

    /// Now on the service's clock, in milliseconds.
    uint32_t Time() const { return m_Settings.Time(); }

    /// The milliseconds since the room was made.
    uint32_t RoomTime() const { return Time() - m_CreationTime; }

    /// Sends an event to some players.
    void Send(const std::vector<int32_t>& actors, const Realtime::EventData& event, bool isReliable = true);

    /// Sends an event to all players.
    void SendToAll(const Realtime::EventData& event);

    /// Changes properties of the room and tells the players; those without a value are removed.
    void ChangeProperties(const Realtime::Properties& changes);

    /// Lets further players in, or no more.
    void SetOpen(bool isOpen);

    /// Has no more places than so many; who has one already keeps it.
    void LimitPlaces(int32_t count);

    // For the servers.

    /// The room as its lobby lists it.
    Realtime::RoomInfo Info() const;

    /// Whether the room has places for a user and those whom the user expects, beside all who have one already.
    bool HasPlacesFor(const std::string& user, const std::vector<std::string>& expectedUsers) const;

    /// Gives a player a place, and keeps others free. The number that it returns names the player from now on.
    int32_t Add(Realtime::Player player, Realtime::LinkId link, const std::vector<std::string>& expectedUsers);

    /// What a player who enters is answered.
    Realtime::Parameters Describe(int32_t actor) const;

    /// Tells all of a new player, and the new player of the room.
    void Welcome(int32_t actor);

    /// Takes a player out who has quit, or whose link is lost.
    void Remove(int32_t actor, bool hasQuit = false);

    /// Hands a code that a player has raised to the plugin.
    void Raise(int32_t actor, uint8_t code, const Realtime::Parameters& content);

    /// Changes properties of a player and tells all.
    void ChangePlayer(int32_t actor, const Realtime::Properties& changes);

    /// Lets the plugin go on.
    void Tick();

    const std::string Name;
    const Realtime::Lobby Lobby;

private:
    void CallPlugin(const std::function<void(RoomPlugin&)>& call);
    Realtime::Player Show(int32_t actor) const;

    const RoomServiceSettings& m_Settings;
    const uint32_t m_CreationTime;
    const Outlet m_Outlet;
    Realtime::RoomOptions m_Options;
    std::map<int32_t, Realtime::Player> m_Players;
    std::map<int32_t, Realtime::LinkId> m_Links;
    std::set<std::string> m_Users;              // who has a place, in the room or kept free
    std::map<std::string, std::string> m_Hosts; // of those who were expected, also once they have left
    int32_t m_LastActor = 0;
    std::unique_ptr<RoomPlugin> m_Plugin;
};
