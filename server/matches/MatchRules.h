#pragma once

#include "engine/realtime/Message.h"
#include "net/protocol/MatchEnumerations.h"
#include "net/protocol/RoomEnumerations.h"
#include "net/protocol/ScoreModels.h"
#include "web/records/ServerData.h"

#include <span>

class Match;

/// How far a round's time has run.
enum class Period
{
    Regular,
    SuddenDeath, ///< it is up, but nobody had won then
    Final        ///< somebody must win now, or nobody does
};

/// Who has won a round; a draw has neither team nor players.
struct Verdict
{
    TeamID Team = TeamID::None;
    std::vector<uint8_t> Winners;
};

/// What sets one mode's matches apart. Their times and limits stand in the catalogue.
struct MatchRules
{
    /// Those of all modes, and of one.
    static std::span<const MatchRules> All();
    static const MatchRules& Of(GameMode mode);

    GameMode Mode{};

    /// The mode's times and limits among those of all modes.
    const Models::GameModeSettings& (*SettingsIn)(const Models::GameServerSettings& all) = nullptr;

    Realtime::EventData (*Play)() = nullptr;                   ///< what tells a player that the round is on
    std::optional<Verdict> (*Judge)(Match&, Period) = nullptr; ///< nothing while the round goes on
    SpawnPointType Starts = SpawnPointType::Deathmatch;
    std::array<TeamID, 2> Teams{}; ///< a new player joins the smaller one
    bool Respawns = true;          ///< within a round
    bool IsPractice = false;       ///< players start where they ask to, and call for the infected themselves
    bool HasWaves = false;
    bool HasFuel = false;
    bool Infects = false;     ///< survivors come back from the dead as infected
    bool CountsSaves = false; ///< of players from monsters

    // The kills or points that win a round, and the room's property that tells players.
    int32_t (*LimitIn)(const Models::GameServerSettings& all) = nullptr;
    const char* LimitKey = nullptr;

    /// The rounds that win a match; null in a mode whose first round is the last.
    int32_t (*VictoriesIn)(const Models::GameServerSettings& all) = nullptr;

    /// What ranks players; then it's their scores, and who has died less often. The judge of a race goes by it, and so
    /// do the podium and the HUD, which are told the order.
    int32_t ScoreboardPlayerData::*RankedBy = &ScoreboardPlayerData::Score;
};
