#pragma once

#include "web/records/Record.h"

namespace Velunor::Api::Models
{
/// How often a player killed with one character.
struct PlayerMatchKillData
{
    std::optional<std::string> CharacterId;
    int32_t Kills = 0;

    DESCRIBE(PlayerMatchKillData, CharacterId, Kills)
};

/// How often a player made one kind of streak.
struct PlayerMatchKillStreakData
{
    std::optional<std::string> PlayerScoreType; ///< a PlayerScoreType
    int32_t Quantity = 0;

    DESCRIBE(PlayerMatchKillStreakData, PlayerScoreType, Quantity)
};

/// What a player did in a match.
struct PlayerMatchData
{
    std::optional<std::string> PlayerId;
    bool IsRanked = false;
    int32_t Rank = 0;
    int32_t RoundVictories = 0;
    int32_t ScoreEarned = 0;
    int32_t XpEarned = 0;
    int32_t Suicides = 0;
    std::optional<std::string> Team;
    int32_t Deaths = 0;
    int32_t Infections = 0;
    int32_t InfectionSurvivals = 0;
    int32_t Dominations = 0;
    int32_t Revenges = 0;
    int32_t Headshots = 0;
    ListOf<PlayerMatchKillData> Kills;
    ListOf<PlayerMatchKillStreakData> KillStreaks;
    int32_t TimeInGameSecs = 0;
    int32_t MetersTravelled = 0;

    DESCRIBE(PlayerMatchData, PlayerId, IsRanked, Rank, RoundVictories, ScoreEarned, XpEarned, Suicides, Team, Deaths,
             Infections, InfectionSurvivals, Dominations, Revenges, Headshots, Kills, KillStreaks, TimeInGameSecs,
             MetersTravelled)
};

/// A finished match.
struct MatchData
{
    std::optional<std::string> GameMode; ///< a GameMode
    std::optional<std::string> MapId;
    int32_t StartPlayerCount = 0; ///< only travels
    int32_t FinishedPlayerCount = 0;
    std::optional<std::string> WinningTeam;
    int32_t MatchTimeSecs = 0; ///< only travels
    int32_t ExtractionsJammed = 0;
    ListOf<Models::PlayerMatchData> PlayerMatchData;

    DESCRIBE(MatchData, GameMode, MapId, StartPlayerCount, FinishedPlayerCount, WinningTeam, MatchTimeSecs,
             ExtractionsJammed, PlayerMatchData)
};

/// What a player won in a match.
struct WebAPIFinishedMatchData
{
    std::optional<std::string> PlayerId;
    std::optional<std::string> SupplyCrateId;
    std::optional<std::string> SupplyCrateType;
    int32_t MedalsWon = 0;

    DESCRIBE(WebAPIFinishedMatchData, PlayerId, SupplyCrateId, SupplyCrateType, MedalsWon)
};
}
