#pragma once

#include "engine/base/Describe.h"
#include "engine/base/OrderedMap.h"
#include "net/protocol/RoomEnumerations.h"

#include <optional>
#include <string>

// Scores and results, as rooms send them.

/// What a player scored for one deed.
struct PlayerScoreData
{
    uint8_t AwardedPhotonNumber = 0;
    uint8_t VictimPhotonNumber = 0; ///< on whom, if on anyone
    PlayerScoreType ScoreType{};
    int32_t ScoreEarned = 0;

    DESCRIBE(PlayerScoreData, AwardedPhotonNumber, VictimPhotonNumber, ScoreType, ScoreEarned)
};

/// A player's row of the scoreboard.
struct ScoreboardPlayerData
{
    std::optional<std::string> PlayerId;
    int32_t Rank = 0;
    std::optional<std::string> Name;
    TeamID Team{};
    int32_t RoundVictories = 0;
    int32_t Score = 0;
    int32_t RoundKills = 0;
    int32_t Kills = 0;
    int32_t Deaths = 0;

    DESCRIBE(ScoreboardPlayerData, PlayerId, Rank, Name, Team, RoundVictories, Score, RoundKills, Kills, Deaths)
};

/// The scoreboard: players by their numbers, and the kills of each team.
struct ScoreboardData
{
    std::optional<OrderedMap<uint8_t, ScoreboardPlayerData>> ScoreboardPlayerDatas;
    std::optional<OrderedMap<TeamID, int32_t>> TeamsKills;

    DESCRIBE(ScoreboardData, ScoreboardPlayerDatas, TeamsKills)
};

/// What a match brought a player.
struct PlayerMatchScoreData
{
    std::optional<std::string> PlayerId;
    int32_t Rank = 0;
    TeamID WinningTeam{};
    int32_t RoundVictories = 0;
    std::optional<std::string> SupplyCrateId;
    std::optional<std::string> SupplyCrateType;
    int32_t Infections = 0;
    int32_t KillsXp = 0;
    int32_t SavesXp = 0;
    int32_t ObjectivesXp = 0;
    int32_t ChallengesXp = 0;
    int32_t XPEarned = 0;
    int32_t ScoreEarned = 0;
    int32_t MedalsWon = 0;
    int32_t MatchTimeSecs = 0; ///< only travels
    int32_t Deaths = 0;
    std::optional<std::string> MatchSupplyDropJson;  ///< only travels
    std::optional<std::string> AwardMostDeadly;      ///< only travels
    std::optional<std::string> AwardMostHarmless;    ///< only travels
    std::optional<std::string> AwardMostCowardly;    ///< only travels
    std::optional<std::string> AwardLongestInnings;  ///< only travels
    std::optional<std::string> AwardShortestInnings; ///< only travels

    DESCRIBE(PlayerMatchScoreData, PlayerId, Rank, WinningTeam, RoundVictories, SupplyCrateId, SupplyCrateType,
             Infections, KillsXp, SavesXp, ObjectivesXp, ChallengesXp, XPEarned, ScoreEarned, MedalsWon, MatchTimeSecs,
             Deaths, MatchSupplyDropJson, AwardMostDeadly, AwardMostHarmless, AwardMostCowardly, AwardLongestInnings,
             AwardShortestInnings)
};
