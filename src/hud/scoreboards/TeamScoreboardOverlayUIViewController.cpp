/*
 * Splits the current standings into a table per side on opening, then writes each team's kills
 * above it. Kills come from the match's scoreboard, not from adding up the rows.
 */
#include "hud/scoreboards/TeamScoreboardOverlayUIViewController.h"

#include "engine/scene/ComponentClass.h"
#include "hud/scoreboards/StandingsTableUIItem.h"
#include "match/flow/MultiplayerGameState.h"

void TeamScoreboardOverlayUIViewController::SetTeamScore(TeamID team, int32_t kills) const
{
    if (const auto side = std::ranges::find(m_Sides, team, &Side::Team); side != m_Sides.end())
        side->Score->SetText(std::to_string(kills));
}

void TeamScoreboardOverlayUIViewController::OnOpenStart()
{
    for (const auto& side : m_Sides)
    {
        auto members = Standings::Current();
        // Removal keeps the order, so each side stays sorted by rank.
        std::erase_if(members, [&](const Standing& standing) { return standing.Data.Team != side.Team; });
        side.Table->PopulateTable(members);
        // Clears the score of the last opening, for a team that has no entry in the kills below.
        SetTeamScore(side.Team, 0);
    }
    const auto match = MultiplayerGameState::Current();
    if (match && match->Scoreboard && match->Scoreboard->TeamsKills)
        for (const auto& [team, kills] : *match->Scoreboard->TeamsKills)
            SetTeamScore(team, kills);
}

COMPONENT(TeamScoreboardOverlayUIViewController)
