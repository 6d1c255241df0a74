#pragma once

#include "net/rooms/GameRoomEvents.h"
#include "net/wire/RoomMessage.h"
#include "server/matches/players/Fighter.h"

#include <list>

class HostedRoom;

using Events = GameRoomEvents;

/// The players in a match, and the way to them.
class Roster
{
public:
    /// Takes what the players are ranked by.
    Roster(HostedRoom& room, int32_t ScoreboardPlayerData::*rankedBy) : m_Room(room), m_RankedBy(rankedBy) {}

    /// Adds a person with his actor number, or a figure of the room, under the lowest number that is free in the match.
    Fighter& AddPerson(int32_t actor);
    Fighter& AddFigure(Role role);

    /// Removes a player. Of a figure the others are told as the service tells them of a person.
    void Remove(Fighter& fighter);

    /// A person as he was when he last left the match, or null.
    const Fighter* FindFormer(const std::string& playerId) const;

    /// The persons who have lost their links and aren't back, each as he was.
    std::vector<const Fighter*> Missing() const;

    /// The player with an actor number, or with a number in the match; null when there is none.
    Fighter* FindActor(int32_t actor);
    Fighter* Find(uint8_t number);

    auto begin() { return m_Fighters.begin(); }
    auto end() { return m_Fighters.end(); }

    /// The players who are on the scoreboard, the best first.
    std::vector<Fighter*> Ranking();

    /// Sends a message to one player.
    void Tell(const Fighter& fighter, const Realtime::EventData& message);

    /// Sends a message to all who watch the match, or to all but one.
    void TellAll(const Realtime::EventData& message, const Fighter* except = nullptr);

    /// Takes another weapon into a player's hand.
    void Draw(Fighter& fighter, WeaponSlotType slot);

    /// Notes that a player has moved.
    void NoteMovement(Fighter& fighter);

    /// Tells all of the movements since the last time.
    void RelayMovements();

private:
    Fighter& Add(int32_t actor, Role role);
    std::vector<int32_t> Watchers(const Fighter* except) const;

    HostedRoom& m_Room;
    int32_t ScoreboardPlayerData::*m_RankedBy;
    std::list<Fighter> m_Fighters;
    std::list<Fighter> m_Former; // persons who have left
    std::vector<PhotonCharacterState> m_Movements;
    int32_t m_LastFigure = 0; // their actor numbers count down
};
