#include "match/states/ModeRules.h"

static constexpr ModeRules MODES[] = {{.Mode = GameMode::Training,
                                       .PlayState = MatchState::Training,
                                       .PlayHud = HUDState::TrainingMode,
                                       .MatchEndHud = HUDState::None,
                                       .Request = RespawnRequest::InTheDark,
                                       .View = RespawnView::ByTeam,
                                       .TellsOfScoreboard = true,
                                       .Word = "training",
                                       .Title = "Training"},
                                      {.Mode = GameMode::Scavenge,
                                       .PlayState = MatchState::Scavenge,
                                       .PlayHud = HUDState::ScavengeMode,
                                       .MatchEndHud = HUDState::ScavengeMatchEnd,
                                       .Request = RespawnRequest::InTheDark,
                                       .View = RespawnView::FirstPerson,
                                       .Word = "scavenge",
                                       .Title = "Scavenge"},
                                      {.Mode = GameMode::Elimination,
                                       .PlayState = MatchState::Elimination,
                                       .PlayHud = HUDState::EliminationMode,
                                       .MatchEndHud = HUDState::EliminationMatchEnd,
                                       .Request = RespawnRequest::Never,
                                       .View = RespawnView::ThirdPerson,
                                       .IsVersus = true,
                                       .RevealsInSuddenDeath = true,
                                       .Word = "elimination",
                                       .Title = "Elimination",
                                       .NoWavesIn = "an elimination room"},
                                      {.Mode = GameMode::Mayhem,
                                       .PlayState = MatchState::Mayhem,
                                       .PlayHud = HUDState::MayhemMode,
                                       .MatchEndHud = HUDState::MayhemMatchEnd,
                                       .Request = RespawnRequest::InTheDark,
                                       .View = RespawnView::FirstPerson,
                                       .IsVersus = true,
                                       .TellsOfScoreboard = true,
                                       .Word = "mayhem",
                                       .Title = "Mayhem"},
                                      {.Mode = GameMode::TeamDeathmatch,
                                       .PlayState = MatchState::TeamDeathmatch,
                                       .PlayHud = HUDState::TeamDeathmatchMode,
                                       .MatchEndHud = HUDState::TeamDeathmatchMatchEnd,
                                       .Request = RespawnRequest::AtOnce,
                                       .View = RespawnView::FirstPerson,
                                       .IsVersus = true,
                                       .TellsOfScoreboard = true,
                                       .RevealsInSuddenDeath = true,
                                       .Word = "team deathmatch",
                                       .Title = "team deathmatch",
                                       .NoWavesIn = "a team deathmatch room"},
                                      {.Mode = GameMode::Infected,
                                       .PlayState = MatchState::Infected,
                                       .PlayHud = HUDState::InfectionMode,
                                       .MatchEndHud = HUDState::InfectedMatchEnd,
                                       .Request = RespawnRequest::InTheDark,
                                       .View = RespawnView::ByTeam,
                                       .IsVersus = true,
                                       .TellsOfScoreboard = true,
                                       .Word = "infected",
                                       .Title = "infected",
                                       .NoWavesIn = "a infected room"}};

std::span<const ModeRules> ModeRules::All()
{
    return MODES;
}

const ModeRules& ModeRules::Of(GameMode mode)
{
    const auto* rules = std::ranges::find(MODES, mode, &ModeRules::Mode);
    if (rules == std::end(MODES))
        throw ArgumentError("mode", "There are no rules for the mode " + EnumName(mode));
    return *rules;
}
