#pragma once

#include "web/records/Record.h"

namespace Velunor::Api::Models
{
/// The player's best result on a mission map.
struct SinglePlayScore
{
    std::optional<std::string> Map; ///< its id
    int32_t Stars = 0;              ///< from 0 to 3

    DESCRIBE(SinglePlayScore, Map, Stars)
};

/// What the player reached on a mission map, as it is stored. It only travels, as does the next.
struct SingleplayerMapScoreData
{
    std::optional<std::string> MapId;
    int32_t BodyCount = 0;
    int32_t Highscore = 0;
    float BestTime = 0;
    std::vector<std::string> DifficultiesCompleted;

    DESCRIBE(SingleplayerMapScoreData, MapId, BodyCount, Highscore, BestTime, DifficultiesCompleted)
};

/// What the player reached on all mission maps, as it is stored.
struct SingleplayerScoreData
{
    ListOf<SingleplayerMapScoreData> DifficultiesCompleted;

    DESCRIBE(SingleplayerScoreData, DifficultiesCompleted)
};
}
