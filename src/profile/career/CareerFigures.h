#pragma once

#include "web/records/Profile.h"

#include <array>

/// What a career tells in numbers, subject by subject.
namespace CareerFigures
{
/// A line: the key of its name, and its value as players read it.
struct Figure
{
    std::string_view Key;
    std::string Value;
};
using Figures = std::vector<Figure>;

/// The kinds of the infected, in the order in which their shares are stacked.
constexpr std::array<std::string_view, 5> INFECTED{"hammer", "hunter", "slave", "screamer", "crawler"};

/// Whom a player has killed in Mayhem.
struct MayhemTally
{
    explicit MayhemTally(const Models::Profile& profile);

    /// The share of a kind in all kills, together with the kinds before it.
    float StackedShare(std::size_t kind) const;

    std::array<int32_t, INFECTED.size()> Infected{};
    int32_t Survivors = 0;
    int32_t Total = 0; ///< also of characters that the game doesn't know
};

/// Games, time and dates; and the kills that have a name.
Figures General(const Models::Profile& profile);
Figures Kills(const Models::Profile& profile);

/// How the player has done in a mode.
Figures Mayhem(const Models::Profile& profile);
Figures TeamDeathmatch(const Models::Profile& profile);
Figures Elimination(const Models::Profile& profile);
Figures Infection(const Models::Profile& profile);

/// His kills in Mayhem by their victims: the kinds of the infected, then survivors.
Figures Victims(const Models::Profile& profile);

/// His record in the legendary league.
Figures Legendary(const Models::Profile& profile);
}
