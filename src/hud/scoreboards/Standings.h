#pragma once

#include "net/protocol/ScoreModels.h"

#include <vector>

/// A player's place on a scoreboard.
struct Standing
{
    uint8_t PhotonNumber = 0;
    ScoreboardPlayerData Data;
};

namespace Standings
{
/// The players of a scoreboard by rank; equals keep their order.
std::vector<Standing> Of(const ScoreboardData& scoreboard);

/// The same for the match that is being played; none before its first scores.
std::vector<Standing> Current();
}
