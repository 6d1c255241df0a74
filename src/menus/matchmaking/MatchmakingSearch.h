#pragma once

#include "engine/realtime/Value.h"
#include "net/protocol/MatchEnumerations.h"
#include "net/protocol/MatchmakingSearchCriteria.h"

/// A search among the rooms of the lobby: how far it reaches, and when it had better make a room itself.
class MatchmakingSearch
{
public:
    /// Begins with so many leagues.
    explicit MatchmakingSearch(MatchmakingSearchCriteria criteria = MatchmakingSearchCriteria::Everyone)
        : m_SearchCriteria(criteria)
    {
    }

    /// How far the next attempt reaches.
    MatchmakingSearchCriteria Criteria() const { return m_SearchCriteria; }

    /// Counts an attempt that has found no room, and widens the search in time. False when no further one is worth it.
    bool Retry(int32_t playersOnline);

    /// The number by which rooms know the player's league.
    static int32_t LeagueIndex();

    /// Gives a room that is to be made one of the modes in which players meet, unless it has a mode.
    static Realtime::Properties WithGameMode(Realtime::Properties properties);

    /// The name of the room that is made for a mode and a map, either of which may be any.
    static std::string MeetingRoom(GameMode mode, const std::string& map);

private:
    MatchmakingSearchCriteria m_SearchCriteria;
    int32_t m_SearchCriteriaAttempt = 0; ///< failed attempts with these criteria
};
