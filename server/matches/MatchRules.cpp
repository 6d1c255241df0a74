#include "server/matches/MatchRules.h"

#include "net/protocol/CustomProperties.h"
#include "server/matches/Match.h"

using AllSettings = Models::GameServerSettings;

template <auto SETTINGS> static const Models::GameModeSettings& Take(const AllSettings& all)
{
    return *(all.*SETTINGS);
}

static const Models::GameModeSettings& NoLimits(const AllSettings&)
{
    static const Models::GameModeSettings NONE;
    return NONE;
}

static int32_t KillLimit(const AllSettings& all)
{
    return all.TeamDeathmatchSettings->KillLimits.at(0)->KillLimit;
}

static int32_t ScoreLimit(const AllSettings& all)
{
    return all.MayhemSettings->ScoreLimit;
}

static int32_t VictoryLimit(const AllSettings& all)
{
    return all.EliminationSettings->RoundVictories;
}

template <auto HOOK> static Realtime::EventData Say()
{
    return RoomMessage<HOOK>();
}

/// The victory of a team and all players in it.
static Verdict VictoryOf(Match& match, TeamID team)
{
    Verdict verdict{team};
    for (const auto* fighter : match.Roster.Ranking())
        if (fighter->TeamID == team)
            verdict.Winners.push_back(fighter->PhotonNumber);
    return verdict;
}

/// Whether the race to the limit is decided: by reaching that, or by any lead once the time is up.
static bool IsDecided(const Match& match, int32_t best, int32_t second, Period period)
{
    return best > second &&
           (period != Period::Regular || best >= match.Rules.LimitIn(match.Catalogue.GameServerSettings));
}

static std::optional<Verdict> DrawIfFinal(Period period)
{
    return period == Period::Final ? std::optional(Verdict()) : std::nullopt;
}

static std::optional<Verdict> JudgeFuel(Match& match, Period period)
{
    if (match.Fuel.IsAllIn())
        return VictoryOf(match, TeamID::Alpha);
    return period == Period::Regular ? std::nullopt : std::optional(Verdict{TeamID::Infected});
}

static std::optional<Verdict> JudgeLastAlive(Match& match, Period period)
{
    auto living = match.Roster.Ranking();
    std::erase_if(living, [](const Fighter* fighter) { return !fighter->IsAlive; });
    if (living.empty())
        return Verdict();
    if (living.size() > 1 && period != Period::Final)
        return std::nullopt;
    const auto health = [](const Fighter* fighter) { return 1.0f * fighter->Health / fighter->MaxHealth; };
    const auto* best = std::ranges::max(living, {}, health);
    if (std::ranges::count(living, health(best), health) > 1)
        return Verdict();
    return Verdict{TeamID::None, {best->PhotonNumber}};
}

static std::optional<Verdict> JudgeRace(Match& match, Period period)
{
    const auto ranking = match.Roster.Ranking();
    const auto pointsAt = [&](std::size_t place) {
        return place < ranking.size() ? ranking[place]->Score.*match.Rules.RankedBy : 0;
    };
    if (IsDecided(match, pointsAt(0), pointsAt(1), period))
        return Verdict{TeamID::None, {ranking.front()->PhotonNumber}};
    return DrawIfFinal(period);
}

static std::optional<Verdict> JudgeKills(Match& match, Period period)
{
    for (const auto& [team, other] : {std::pair(TeamID::Alpha, TeamID::Delta), {TeamID::Delta, TeamID::Alpha}})
        if (IsDecided(match, match.Scores.KillsBy(team), match.Scores.KillsBy(other), period))
            return VictoryOf(match, team);
    return DrawIfFinal(period);
}

static std::optional<Verdict> JudgeSurvivors(Match& match, Period period)
{
    const auto survivors = VictoryOf(match, TeamID::Alpha);
    if (survivors.Winners.empty())
        return VictoryOf(match, TeamID::Infected);
    return period == Period::Regular ? std::nullopt : std::optional(survivors);
}

static constexpr MatchRules MODES[] = {
    {.Mode = GameMode::Training,
     .SettingsIn = NoLimits,
     .Play = Say<&Events::OnSetTrainingMatchState>,
     .Starts = SpawnPointType::TrainingEntrance,
     .IsPractice = true},
    {.Mode = GameMode::Scavenge,
     .SettingsIn = Take<&AllSettings::ScavengeSettings>,
     .Play = Say<&Events::OnSetScavengeMatchState>,
     .Judge = JudgeFuel,
     .Starts = SpawnPointType::Cooperative,
     .Teams = {TeamID::Alpha, TeamID::Alpha},
     .HasWaves = true,
     .HasFuel = true,
     .CountsSaves = true},
    {.Mode = GameMode::Elimination,
     .SettingsIn = Take<&AllSettings::EliminationSettings>,
     .Play = Say<&Events::OnSetEliminationMatchState>,
     .Judge = JudgeLastAlive,
     .Respawns = false,
     .VictoriesIn = VictoryLimit,
     .RankedBy = &ScoreboardPlayerData::RoundVictories},
    {.Mode = GameMode::Mayhem,
     .SettingsIn = Take<&AllSettings::MayhemSettings>,
     .Play = Say<&Events::OnSetMayhemMatchState>,
     .Judge = JudgeRace,
     .HasWaves = true,
     .LimitIn = ScoreLimit,
     .LimitKey = CustomRoomProperties::ScoreLimit},
    {.Mode = GameMode::TeamDeathmatch,
     .SettingsIn = Take<&AllSettings::TeamDeathmatchSettings>,
     .Play = Say<&Events::OnSetTeamDeathmatchMatchState>,
     .Judge = JudgeKills,
     .Starts = SpawnPointType::TeamDeathmatch,
     .Teams = {TeamID::Alpha, TeamID::Delta},
     .LimitIn = KillLimit,
     .LimitKey = CustomRoomProperties::KillLimit},
    {.Mode = GameMode::Infected,
     .SettingsIn = Take<&AllSettings::InfectedSettings>,
     .Play = Say<&Events::OnSetInfectedMatchState>,
     .Judge = JudgeSurvivors,
     .Teams = {TeamID::Alpha, TeamID::Alpha},
     .Infects = true},
};

static_assert(std::size(MODES) + 1 == ENUM_ENTRIES<GameMode>.size(), "Each mode but None has a row of rules");

std::span<const MatchRules> MatchRules::All()
{
    return MODES;
}

const MatchRules& MatchRules::Of(GameMode mode)
{
    const auto* rules = std::ranges::find(MODES, mode, &MatchRules::Mode);
    if (rules == std::end(MODES))
        throw ArgumentError("mode", "There are no rules for the mode " + EnumName(mode));
    return *rules;
}
