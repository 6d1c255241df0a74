#pragma once

#include "web/records/Record.h"

namespace Velunor::Api::Models
{
/// The rules that all modes have. Some of these records' members only travel: the rooms decide such things themselves.
struct GameModeSettings
{
    bool FriendlyFire = false;
    float SpawnImmunitySec = 0;
    std::optional<std::string> AISpawnMode; ///< only travels
    bool AutoRespawn = false;
    int32_t RespawnTimeSec = 0;
    int32_t KillStreakWindowMs = 0;
    int32_t WarmupSec = 0;
    int32_t RoundTimeLimitSec = 0;
    int32_t Rounds = 0;
    int32_t RoundFinishDelayMs = 0;
    int32_t DominationKills = 0;
    std::optional<std::string> RankType; ///< only travels
    int32_t MinimumPlayers = 0;
    std::optional<std::string> RankSorting; ///< only travels
    int32_t MaximumPlayers = 0;

    DESCRIBE(GameModeSettings, FriendlyFire, SpawnImmunitySec, AISpawnMode, AutoRespawn, RespawnTimeSec,
             KillStreakWindowMs, WarmupSec, RoundTimeLimitSec, Rounds, RoundFinishDelayMs, DominationKills, RankType,
             MinimumPlayers, RankSorting, MaximumPlayers)
};

/// The rules of Elimination.
struct EliminationSettings : GameModeSettings
{
    int32_t RoundVictories = 0;

    DESCRIBE_AFTER(GameModeSettings, EliminationSettings, RoundVictories)
};

/// The rules of Scavenge.
struct ScavengeSettings : GameModeSettings
{
    DESCRIBE_AFTER(GameModeSettings, ScavengeSettings)
};

/// The rules of Mayhem.
struct MayhemSettings : GameModeSettings
{
    int32_t ScoreLimit = 0;
    int32_t WaveScoreLimit = 0; ///< only travels

    DESCRIBE_AFTER(GameModeSettings, MayhemSettings, ScoreLimit, WaveScoreLimit)
};

/// How many kills a team of some size needs to win.
struct TeamKillLimit
{
    int32_t TeamSize = 0; ///< only travels
    int32_t KillLimit = 0;

    DESCRIBE(TeamKillLimit, TeamSize, KillLimit)
};

/// The rules of Team Deathmatch.
struct TeamDeathmatchSettings : GameModeSettings
{
    ListOf<TeamKillLimit> KillLimits;

    DESCRIBE_AFTER(GameModeSettings, TeamDeathmatchSettings, KillLimits)
};

/// The rules of Infected.
struct InfectedSettings : GameModeSettings
{
    float FirstInfectionImmunitySec = 0;
    std::optional<std::string> InfectedCharacterId;
    std::optional<std::string> InfectedWeaponId; ///< only travels

    DESCRIBE_AFTER(GameModeSettings, InfectedSettings, FirstInfectionImmunitySec, InfectedCharacterId, InfectedWeaponId)
};
}
