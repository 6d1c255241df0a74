/*
 * Turns the scoreboard's map of players into a list sorted by rank, which the tables show from top
 * to bottom. Missing data gives an empty list.
 */
#include "hud/scoreboards/Standings.h"

#include "match/flow/MultiplayerGameState.h"

std::vector<Standing> Standings::Of(const ScoreboardData& scoreboard)
{
    std::vector<Standing> standings;
    if (scoreboard.ScoreboardPlayerDatas)
        for (const auto& [number, data] : *scoreboard.ScoreboardPlayerDatas)
            standings.push_back({number, data});
    // Ranks 2, 1, 1 become 1, 1, 2, with the two firsts in the order they came in.
    std::ranges::stable_sort(standings, {}, [](const Standing& standing) { return standing.Data.Rank; });
    return standings;
}

std::vector<Standing> Standings::Current()
{
    const auto match = MultiplayerGameState::Current();
    return match && match->Scoreboard ? Of(*match->Scoreboard) : std::vector<Standing>();
}
