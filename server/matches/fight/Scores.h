#pragma once

#include "server/matches/fight/Lives.h"

/// What players gain by their deeds, and how all stand.
class Scores
{
public:
    explicit Scores(Match& match) : m_Match(match) {}

    /// Counts a death for the victim, and all that it earns whoever caused it.
    void CountDeath(Fighter& victim, const Blow& blow);

    /// Gives a player what a deed is worth.
    void Reward(Fighter& fighter, PlayerScoreType deed, const Fighter* victim = nullptr);

    /// The kills of a team, also by players who have left.
    int32_t KillsBy(TeamID team) const;

    /// Sends the scoreboard to all players.
    void Tell();

private:
    void CountStreak(Fighter& killer);
    void CountFeud(Fighter& killer, Fighter& victim);
    void CountSave(Fighter& killer, const Fighter& victim);
    void CountInfection(Fighter& killer, const Fighter& victim);

    Match& m_Match;
    std::map<TeamID, int32_t> m_TeamKills;
    int32_t m_Infections = 0;
};
