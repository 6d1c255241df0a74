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

/// Whom the players fight, beside the infected that come in waves.
enum class Rivals
{
    None,      ///< they stand together
    Everyone,  ///< each fights for himself, and a scoreboard shows at the end who has won
    OtherTeam, ///< there are two, which stay as they are
    Infected   ///< whom the survivors join when they die
};

/// What sets a game mode apart on the player's side, beside what only one mode does.
struct ModeRules
{
    /// The rules of all modes, and of one; for None, nothing of all this holds.
    static std::span<const ModeRules> All();
    static const ModeRules& Of(GameMode mode);

    /// Those of the match that the game is in, and the same only while a round of it is on.
    static const ModeRules& OfMatch();
    static const ModeRules& OfRound();

    /// Whether players fight each other, win a match in several rounds, and have one life in each.
    constexpr bool IsVersus() const { return Rivals != ::Rivals::None; }
    constexpr bool IsInRounds() const { return RoundEndHud != HUDState::None; }
    constexpr bool HasOneLife() const { return Request == RespawnRequest::Never; }

    GameMode Mode;
    MatchState PlayState;
    ::Rivals Rivals;
    HUDState PlayHud;
    HUDState Scoreboard;  ///< while the player holds its button
    HUDState RoundEndHud; ///< none in a mode whose first round is the last
    HUDState MatchEndHud;
    RespawnRequest Request;
    RespawnView View;
    bool HasWaves = false;             ///< of infected, who are everybody's enemies
    bool TellsOfScoreboard = false;    ///< the views hear of each new one
    bool RevealsInSuddenDeath = false; ///< all players are seen through walls then

    // For the log.
    std::string_view Word;
    std::string_view Title;
    std::string_view NoWavesIn; ///< empty where one is no error
};
