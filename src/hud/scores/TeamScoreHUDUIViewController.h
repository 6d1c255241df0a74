#pragma once

#include "hud/scores/BattleView.h"

#include <map>

class Label;
class TeamScoreBarUIItem;

/// Shows how near each team is to the kills that win a Team Deathmatch.
class TeamScoreHUDUIViewController : public BattleView
{
public:
    /// Shows the kills of a team, if it has a bar.
    void SetTeamScore(TeamID team, int32_t score) const;

    DESCRIBE_AFTER(BattleView, TeamScoreHUDUIViewController, m_TeamScoreBars, m_ProgressBarDivider, m_HintPlate,
                   m_TeamScoreObjectiveHint)

private:
    Ref<SceneObject> Hint() const override;
    void OnWarmupStart(const WarmupStartEvent& event) override;
    void OnScoreboardUpdate(const ScoreboardEvent& event) override;
    void OnSuddenDeath(const SuddenDeathEvent& event) override;
    void OnRoundComplete(const RoundCompleteEvent& event) override;

    std::map<TeamID, Ref<TeamScoreBarUIItem>> m_TeamScoreBars;
    Ref<SceneObject> m_ProgressBarDivider;
    Ref<SceneObject> m_HintPlate; ///< holds the next
    Ref<Label> m_TeamScoreObjectiveHint;
    int32_t m_KillLimit = 1;
};
