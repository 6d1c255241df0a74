#pragma once

#include "server/matches/players/Fighter.h"

class Match;

// Who plays on which side.

/// The team of the mode that needs a new player most. For a person only persons count, since stand-ins make way.
TeamID SmallerTeam(Match& match, Role newcomer);

/// The players that a match has at least; whoever plays a mission is alone.
int32_t FewestPlayers(const Match& match);

/// Takes a stand-in out of the match who is one too many since a person has come: one of his team if there is any, the
/// worst first.
void MakeWayFor(Match& match, const Fighter& person);

/// Turns one survivor of four, chosen by lot, unless somebody is infected already.
void SeedInfection(Match& match);
