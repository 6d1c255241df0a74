#pragma once

#include "server/matches/PlayerActions.h"
#include "server/rooms/RoomPlugin.h"
#include "web/records/Player.h"

class WebServer;

/// Runs the match of a room. Each mode derives its room from it and decides how the match goes.
class MatchRoom : public RoomPlugin
{
public:
    /// Takes players and weapons from the web API, which must outlast the room.
    MatchRoom(HostedRoom& room, const WebServer& web);

    void OnLeave(const Realtime::Player& player) override;
    void OnOperation(const Realtime::Player& player, uint8_t code, const Realtime::Parameters& content) override;
    void OnTick() override;

protected:
    // What a mode decides.

    /// What a player takes into the match.
    virtual PhotonLoadout ChooseLoadout(const Realtime::Player& player, const Models::Player& account) const;

    /// When a player has loaded the map, and all in the match know of each other.
    virtual void OnEnter(Fighter& fighter) = 0;

    /// When a player's warm-up is over.
    virtual void OnPlay(Fighter& fighter) = 0;

    /// The kind of places at which a player comes to life.
    virtual SpawnPointType ChooseSpawnPoint(const Fighter& fighter) const = 0;

    double m_SpawnImmunity = 3; ///< seconds for which nothing hurts whoever has come to life

    // What it does for that.

    /// Begins a player's warm-up, and shows him the others as they are.
    void WarmUp(Fighter& fighter, double seconds);

    /// Lets a player come to life.
    void Spawn(Fighter& fighter);

    const WebServer& m_Web;
    Roster m_Roster;

private:
    void Enter(const Realtime::Player& player);
    void Introduce(const Fighter& fighter, const Fighter& to);
    Models::MapSpawnPoint FindSpawnPoint(const Fighter& fighter) const;

    PlayerActions m_Actions;
};
