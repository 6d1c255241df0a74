#pragma once

#include "engine/realtime/Message.h"
#include "server/matches/Fighter.h"

#include <list>

class HostedRoom;

/// The players in a match, and the way to them.
class Roster
{
public:
    explicit Roster(HostedRoom& room) : m_Room(room) {}

    /// Adds the player with an actor number, under the lowest number that is free in the match.
    Fighter& Add(int32_t actor);

    /// Removes the player with an actor number; false when there is none.
    bool Remove(int32_t actor);

    /// The player with an actor number, or with a number in the match; null when there is none.
    Fighter* FindActor(int32_t actor);
    Fighter* Find(uint8_t number);

    auto begin() { return m_Fighters.begin(); }
    auto end() { return m_Fighters.end(); }

    /// Sends a message to one player.
    void Tell(const Fighter& fighter, const Realtime::EventData& message);

    /// Sends a message to all players, or to all but one.
    void TellAll(const Realtime::EventData& message, bool isReliable = true, const Fighter* except = nullptr);

    /// Sends the scoreboard to all players.
    void TellScores();

private:
    HostedRoom& m_Room;
    std::list<Fighter> m_Fighters;
};
