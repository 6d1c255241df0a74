#pragma once

#include "server/matches/Match.h"
#include "server/rooms/RoomPlugin.h"

class WebServer;

/// Runs the match of a room: lets players into it and hands it what they do. Derived rooms decide how it goes.
class MatchRoom : public RoomPlugin
{
public:
    /// Takes players and weapons from the web API, which must outlast the room. Unless the room has a map that suits
    /// the mode, it picks one.
    MatchRoom(HostedRoom& room, WebServer& web, GameMode mode);

    void OnLeave(const Realtime::Player& player) override;
    void OnOperation(const Realtime::Player& player, uint8_t code, const Realtime::Parameters& content) override;
    void OnTick() override;

protected:
    // What a derived room decides.

    /// What a player takes into the match.
    virtual PhotonLoadout ChooseLoadout(const Realtime::Player& player, const Models::Player& account) const;

    /// When a player has loaded the map, before the others hear of him.
    virtual void OnArrive(Fighter&) {}

    /// When all persons in the match know of him, and he of them.
    virtual void OnEnter(Fighter& fighter) = 0;

    /// When a player's warm-up is over, and a round is on.
    virtual void OnPlay(Fighter& fighter) = 0;

    /// Before each step of the match.
    virtual void OnStep() {}

    // What it does for that.

    /// Begins a player's warm-up; the first shows him the match as it is.
    void WarmUp(Fighter& fighter, double seconds);

    WebServer& m_Web;
    Match m_Match;
    bool m_IsOver = false; ///< nothing happens in the match any more

private:
    void Enter(const Realtime::Player& player);
    void Introduce(const Fighter& fighter, const Fighter& to);

    double m_LastStep; // in seconds on the engine's clock
};
