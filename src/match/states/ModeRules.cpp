#include "match/states/ModeRules.h"

#include "core/flow/GameManager.h"

static constexpr ModeRules MODES[] = {{.Mode = GameMode::Training,
                                       .PlayState = MatchState::Training,
                                       .Rivals = Rivals::None,
                                       .PlayHud = HUDState::TrainingMode,
                                       .MatchEndHud = HUDState::None,
                                       .Request = RespawnRequest::InTheDark,
                                       .View = RespawnView::ByTeam,
                                       .TellsOfScoreboard = true,
                                       .Word = "training",
                                       .Title = "Training"},
                                      {.Mode = GameMode::Scavenge,
                                       .PlayState = MatchState::Scavenge,
                                       .Rivals = Rivals::None,
                                       .PlayHud = HUDState::ScavengeMode,
                                       .Scoreboard = HUDState::ScavengeScoreboard,
                                       .MatchEndHud = HUDState::ScavengeMatchEnd,
                                       .Request = RespawnRequest::InTheDark,
                                       .View = RespawnView::FirstPerson,
                                       .HasWaves = true,
                                       .Word = "scavenge",
                                       .Title = "Scavenge"},
                                      {.Mode = GameMode::Elimination,
                                       .PlayState = MatchState::Elimination,
                                       .Rivals = Rivals::Everyone,
                                       .PlayHud = HUDState::EliminationMode,
                                       .Scoreboard = HUDState::EliminationScoreboard,
                                       .RoundEndHud = HUDState::EliminationRoundEnd,
                                       .MatchEndHud = HUDState::EliminationMatchEnd,
                                       .Request = RespawnRequest::Never,
                                       .View = RespawnView::ThirdPerson,
                                       .RevealsInSuddenDeath = true,
                                       .Word = "elimination",
                                       .Title = "Elimination",
                                       .NoWavesIn = "an elimination room"},
                                      {.Mode = GameMode::Mayhem,
                                       .PlayState = MatchState::Mayhem,
                                       .Rivals = Rivals::Everyone,
                                       .PlayHud = HUDState::MayhemMode,
                                       .Scoreboard = HUDState::MayhemScoreboard,
                                       .MatchEndHud = HUDState::MayhemMatchEnd,
                                       .Request = RespawnRequest::InTheDark,
                                       .View = RespawnView::FirstPerson,
                                       .HasWaves = true,
                                       .TellsOfScoreboard = true,
                                       .Word = "mayhem",
                                       .Title = "Mayhem"},
                                      {.Mode = GameMode::TeamDeathmatch,
                                       .PlayState = MatchState::TeamDeathmatch,
                                       .Rivals = Rivals::OtherTeam,
                                       .PlayHud = HUDState::TeamDeathmatchMode,
                                       .Scoreboard = HUDState::TeamDeathmatchScoreboard,
                                       .MatchEndHud = HUDState::TeamDeathmatchMatchEnd,
                                       .Request = RespawnRequest::AtOnce,
                                       .View = RespawnView::FirstPerson,
                                       .TellsOfScoreboard = true,
                                       .RevealsInSuddenDeath = true,
                                       .Word = "team deathmatch",
                                       .Title = "team deathmatch",
                                       .NoWavesIn = "a team deathmatch room"},
                                      {.Mode = GameMode::Infected,
                                       .PlayState = MatchState::Infected,
                                       .Rivals = Rivals::Infected,
                                       .PlayHud = HUDState::InfectionMode,
                                       .Scoreboard = HUDState::InfectionScoreboard,
                                       .MatchEndHud = HUDState::InfectedMatchEnd,
                                       .Request = RespawnRequest::InTheDark,
                                       .View = RespawnView::ByTeam,
                                       .TellsOfScoreboard = true,
                                       .Word = "infected",
                                       .Title = "infected",
                                       .NoWavesIn = "a infected room"}};

static_assert(std::size(MODES) + 1 == ENUM_ENTRIES<GameMode>.size(), "Each mode but None has a row of rules");

std::span<const ModeRules> ModeRules::All()
{
    return MODES;
}

template <class Key> static const ModeRules& Find(Key key, Key ModeRules::*member)
{
    static constexpr ModeRules NO_MODE{};
    const auto* rules = std::ranges::find(MODES, key, member);
    return rules == std::end(MODES) ? NO_MODE : *rules;
}

const ModeRules& ModeRules::Of(GameMode mode)
{
    return Find(mode, &ModeRules::Mode);
}

const ModeRules& ModeRules::OfMatch()
{
    return Of(GameManager::IsMultiplayer() ? GameManager::GameState()->GameMode() : GameMode::None);
}

const ModeRules& ModeRules::OfRound()
{
    return Find(GameManager::GameState()->CurrentMatchState(), &ModeRules::PlayState);
}
