#pragma once

#include "server/matches/players/Fighter.h"

class Match;
class WebServer;

/// What only the room knows of a match that is over.
struct Outcome
{
    TeamID WinningTeam{};
    int32_t Starters = 0; ///< the players at its start
    int32_t Seconds = 0;
};

/// Books with the web API what each person has done, and then tells all of the end and each of what he has gained.
void ReportMatch(Match& match, WebServer& web, const Outcome& outcome);

/// Tells a person who has come after the end that the match is over, and that he has gained nothing.
void TellNoResult(Match& match, const Fighter& person);
