#pragma once

#include "engine/base/Enumeration.h"

/// How far a search for a match reaches beyond the player's league.
enum class MatchmakingSearchCriteria
{
    Discrete,
    Reduced,
    Extended,
    Everyone
};
ENUMERATION(MatchmakingSearchCriteria, Discrete, Reduced, Extended, Everyone)
