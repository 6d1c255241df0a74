#pragma once

#include "server/matches/players/Fighter.h"

class Match;
class WebServer;

/// What only the room knows of a match that is decided.
struct Outcome
{
    std::optional<TeamID> WinningTeam; ///< nothing when nobody has won
    int32_t Starters = 0;              ///< the players at its start
    int32_t Seconds = 0;
};

/// Books with the web API what each person has done, who then keeps it even if he leaves, and tells him what he has
/// gained. Returns the ids of all players, the best first.
std::vector<std::string> ReportMatch(Match& match, WebServer& web, const Outcome& outcome);

/// Tells a person who has come once all was decided that he has gained nothing.
void TellNoResult(Match& match, const Fighter& person);
