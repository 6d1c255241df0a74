#include "server/matches/MatchRules.h"

#include "server/matches/Match.h"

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

/// Whether a race to a limit is decided: by reaching that, or by any lead once the time is up.
static bool IsDecided(int32_t best, int32_t second, int32_t limit, Period period)
{
    return best > second && (best >= limit || period != Period::Regular);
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
    return Verdict{TeamID::None, {std::ranges::max(living, {}, &Fighter::Health)->PhotonNumber}};
}

static std::optional<Verdict> JudgeScore(Match& match, Period period)
{
    const auto ranking = match.Roster.Ranking();
    const auto scoreAt = [&](std::size_t place) { return place < ranking.size() ? ranking[place]->Score.Score : 0; };
    if (IsDecided(scoreAt(0), scoreAt(1), ScoreLimitOf(match), period))
        return Verdict{TeamID::None, {ranking.front()->PhotonNumber}};
    return DrawIfFinal(period);
}

static std::optional<Verdict> JudgeKills(Match& match, Period period)
{
    for (const auto& [team, other] : {std::pair(TeamID::Alpha, TeamID::Delta), {TeamID::Delta, TeamID::Alpha}})
        if (IsDecided(match.Scores.KillsBy(team), match.Scores.KillsBy(other), KillLimitOf(match), period))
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
     .Play = Say<&Events::OnSetTrainingMatchState>,
     .Starts = SpawnPointType::TrainingEntrance},
    {.Mode = GameMode::Scavenge,
     .Play = Say<&Events::OnSetScavengeMatchState>,
     .Judge = JudgeFuel,
     .Starts = SpawnPointType::Cooperative,
     .Teams = {TeamID::Alpha, TeamID::Alpha},
     .HasWaves = true,
     .HasFuel = true},
    {.Mode = GameMode::Elimination,
     .Play = Say<&Events::OnSetEliminationMatchState>,
     .Judge = JudgeLastAlive,
     .Respawns = false},
    {.Mode = GameMode::Mayhem, .Play = Say<&Events::OnSetMayhemMatchState>, .Judge = JudgeScore, .HasWaves = true},
    {.Mode = GameMode::TeamDeathmatch,
     .Play = Say<&Events::OnSetTeamDeathmatchMatchState>,
     .Judge = JudgeKills,
     .Starts = SpawnPointType::TeamDeathmatch,
     .Teams = {TeamID::Alpha, TeamID::Delta}},
    {.Mode = GameMode::Infected,
     .Play = Say<&Events::OnSetInfectedMatchState>,
     .Judge = JudgeSurvivors,
     .Teams = {TeamID::Alpha, TeamID::Alpha},
     .Infects = true}};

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

const Models::GameModeSettings& MatchRules::SettingsIn(const Models::GameServerSettings& all) const
{
    static const Models::GameModeSettings NO_LIMITS;
    switch (Mode)
    {
    case GameMode::Scavenge:
        return *all.ScavengeSettings;
    case GameMode::Elimination:
        return *all.EliminationSettings;
    case GameMode::Mayhem:
        return *all.MayhemSettings;
    case GameMode::TeamDeathmatch:
        return *all.TeamDeathmatchSettings;
    case GameMode::Infected:
        return *all.InfectedSettings;
    default:
        return NO_LIMITS;
    }
}

int32_t KillLimitOf(const Match& match)
{
    return match.Catalogue.GameServerSettings.TeamDeathmatchSettings->KillLimits.at(0)->KillLimit;
}

int32_t ScoreLimitOf(const Match& match)
{
    return match.Catalogue.GameServerSettings.MayhemSettings->ScoreLimit;
}
