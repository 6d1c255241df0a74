#pragma once

#include "server/matches/players/Fighter.h"

class Match;

// Who plays on which side.

/// The team of the mode that needs a new player most. For a person only persons count, since stand-ins make way.
TeamID SmallerTeam(Match& match, Role newcomer);

/// The team on which a person plays who has come: that of his friends as long as it has places, else the one that needs
/// him most.
TeamID ChooseTeam(Match& match, const Fighter& person);

/// Whether the match lacks a stand-in: it has too few players, or friends have left the other team behind. Whoever
/// plays a mission is alone.
bool NeedsStandIn(Match& match);

/// Takes a stand-in out of the match who is one too many since a person has come: one of his team if there is any, the
/// worst first.
void MakeWayFor(Match& match, const Fighter& person);

/// Turns one survivor of four, chosen by lot, unless somebody has been infected since the outbreak and lives or will
/// soon.
void SeedInfection(Match& match, double outbreak);
