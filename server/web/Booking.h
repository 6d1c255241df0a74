#pragma once

#include "server/web/WebState.h"
#include "web/records/MatchResults.h"

/// Gives a player experience, and the level that he reaches by it.
void AddXp(const GameCatalogue& catalogue, Models::Profile& profile, int xp);

/// The medals that a ranked match brings a player, or costs him.
int32_t MedalsFor(const Models::MatchData& match, const Models::PlayerMatchData& record);

/// Stores what a player has done in a match: his experience and statistics, and the stars of a mission or the medals
/// and crate of a ranked match. New stars add to the experience in his record.
Models::WebAPIFinishedMatchData Book(const WebState& state, const Models::MatchData& match,
                                     Models::PlayerMatchData& record, bool isMission);

/// Takes medals from a player who has quit a match.
void BookQuitter(const WebState& state, const std::string& playerId);
