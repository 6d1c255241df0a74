#pragma once

#include "ui/views/BaseUIViewController.h"

class Label;
class StandingsTableUIItem;

/// The scoreboard with a list for each team, as they stood when it was opened.
class TeamScoreboardOverlayUIViewController : public BaseUIViewController<TeamScoreboardOverlayUIViewController>
{
public:
    /// Where a team is shown.
    struct Side
    {
        TeamID Team{};
        Ref<Label> Score;
        Ref<StandingsTableUIItem> Table;

        DESCRIBE(Side, Team, Score, Table)
    };

    /// Shows the kills of a team, if it has a side.
    void SetTeamScore(TeamID team, int32_t kills) const;

    std::set<UITag> Tags() const override { return {UITag::InGameModal}; }

    DESCRIBE_AFTER(BaseUIViewController, TeamScoreboardOverlayUIViewController, m_Sides)

private:
    void OnOpenStart() override;

    std::vector<Side> m_Sides;
};
