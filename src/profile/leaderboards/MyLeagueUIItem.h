#pragma once

#include "engine/scene/Asset.h"
#include "profile/leaderboards/LeaderboardUIItem.h"

class Template;

/// The board of the player's league, beside the ladder of all leagues.
class MyLeagueUIItem : public LeaderboardUIItem
{
public:
    static constexpr int LEAGUE_MEDAL_REQUIREMENT = 400; ///< with fewer, the board is locked

    DESCRIBE_AFTER(LeaderboardUIItem, MyLeagueUIItem, m_LockedGroup, m_UnlockedGroup, m_LeagueLadder, m_StepTemplate)

private:
    void Rebuild() override;

    void PopulateLadder();
    void UpdateLadder() const;

    Ref<SceneObject> m_LockedGroup;
    Ref<SceneObject> m_UnlockedGroup;
    Ref<SceneObject> m_LeagueLadder;
    Asset<Template> m_StepTemplate;

    bool m_LadderPopulated = false;
};
