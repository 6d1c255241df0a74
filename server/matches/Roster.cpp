#include "server/matches/Roster.h"

#include "net/rooms/GameRoomEvents.h"
#include "net/wire/RoomMessage.h"
#include "server/rooms/HostedRoom.h"

Fighter& Roster::Add(int32_t actor)
{
    uint8_t number = 1; // 0 is nobody
    while (Find(number))
        ++number;
    auto& fighter = m_Fighters.emplace_back();
    fighter.PhotonNumber = number;
    fighter.ActorNumber = actor;
    return fighter;
}

bool Roster::Remove(int32_t actor)
{
    return std::erase_if(m_Fighters, [&](const auto& fighter) { return fighter.ActorNumber == actor; });
}

Fighter* Roster::FindActor(int32_t actor)
{
    const auto found = std::ranges::find(m_Fighters, actor, &Fighter::ActorNumber);
    return found == m_Fighters.end() ? nullptr : &*found;
}

Fighter* Roster::Find(uint8_t number)
{
    const auto found = std::ranges::find(m_Fighters, number, &Fighter::PhotonNumber);
    return found == m_Fighters.end() ? nullptr : &*found;
}

void Roster::Tell(const Fighter& fighter, const Realtime::EventData& message)
{
    m_Room.Send({fighter.ActorNumber}, message.Code, message.Parameters);
}

void Roster::TellAll(const Realtime::EventData& message, bool isReliable, const Fighter* except)
{
    std::vector<int32_t> actors; // without those who are still loading the map, who must hear nothing yet
    for (const auto& fighter : m_Fighters)
        if (&fighter != except)
            actors.push_back(fighter.ActorNumber);
    m_Room.Send(actors, message.Code, message.Parameters, isReliable);
}

void Roster::TellScores()
{
    ScoreboardData board;
    auto& rows = board.ScoreboardPlayerDatas.emplace();
    auto& teams = board.TeamsKills.emplace();
    for (const auto& fighter : m_Fighters)
    {
        auto& row = rows.Insert(fighter.PhotonNumber, fighter.Score);
        row.PlayerId = fighter.PlayerId;
        row.Name = fighter.Name;
        row.Team = fighter.TeamID;
        row.Rank = 1 + static_cast<int32_t>(std::ranges::count_if(
                           m_Fighters, [&](const auto& other) { return other.Score.Score > row.Score; }));
        teams[fighter.TeamID] += row.Kills;
    }
    TellAll(RoomMessage<&GameRoomEvents::OnScoreboardUpdated>(board));
}
