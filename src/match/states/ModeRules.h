#pragma once

#include "hud/states/HUDState.h"
#include "net/protocol/MatchEnumerations.h"

#include <span>

/// How the player asks for a new life.
enum class RespawnRequest
{
    InTheDark, ///< once the screen has faded to black
    AtOnce,
    Never
};

/// How he sees himself when he has got one.
enum class RespawnView
{
    FirstPerson,
    ThirdPerson,
    ByTeam ///< in third person as one of the infected
};

/// What sets a game mode apart on the player's side, beside what only one mode does.
struct ModeRules
{
    /// The rules of all modes, and of one; raises ArgumentError for None.
    static std::span<const ModeRules> All();
    static const ModeRules& Of(GameMode mode);

    GameMode Mode;
    MatchState PlayState;
    HUDState PlayHud;
    HUDState MatchEndHud;
    RespawnRequest Request;
    RespawnView View;
    bool IsVersus = false;             ///< players fight each other
    bool TellsOfScoreboard = false;    ///< the views hear of each new one
    bool RevealsInSuddenDeath = false; ///< all players are seen through walls then

    // For the log.
    std::string_view Word;
    std::string_view Title;
    std::string_view NoWavesIn; ///< empty in a mode that has waves
};
