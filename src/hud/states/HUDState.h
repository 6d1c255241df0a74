#pragma once

#include "engine/base/Enumeration.h"

/// What the HUD is about; each has its own set of views.
enum class HUDState
{
    None,
    WarmUp,
    FollowCam, ///< the local player is dead
    Full,
    Pause,
    GameSummarySinglePlay,
    GameSummaryMultiplay,
    HUDCustomization,
    TrainingMode,
    ScavengeMode,
    InfectionMode,
    EliminationMode,
    MayhemMode,
    TeamDeathmatchMode,
    ScavengeScoreboard,
    EliminationScoreboard,
    MayhemScoreboard,
    TeamDeathmatchScoreboard,
    InfectionScoreboard,
    EliminationRoundEnd,
    ScavengeMatchEnd,
    EliminationMatchEnd,
    MayhemMatchEnd,
    TeamDeathmatchMatchEnd,
    InfectedMatchEnd
};
ENUMERATION(HUDState, None, WarmUp, FollowCam, Full, Pause, GameSummarySinglePlay, GameSummaryMultiplay,
            HUDCustomization, TrainingMode, ScavengeMode, InfectionMode, EliminationMode, MayhemMode,
            TeamDeathmatchMode, ScavengeScoreboard, EliminationScoreboard, MayhemScoreboard, TeamDeathmatchScoreboard,
            InfectionScoreboard, EliminationRoundEnd, ScavengeMatchEnd, EliminationMatchEnd, MayhemMatchEnd,
            TeamDeathmatchMatchEnd, InfectedMatchEnd)
