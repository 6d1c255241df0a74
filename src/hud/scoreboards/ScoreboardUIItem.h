#pragma once

#include "hud/scoreboards/StandingUIItem.h"

/// A player's row with his score, kills and deaths.
class ScoreboardUIItem : public StandingUIItem
{
public:
    void SetValues(const Standing& standing, bool useAlternateColor) override;

    DESCRIBE_AFTER(StandingUIItem, ScoreboardUIItem, m_ScoresText, m_KnockdownsText, m_InfectedIcon)

private:
    Ref<Label> m_ScoresText;
    Ref<Label> m_KnockdownsText; ///< his deaths
    Ref<SceneObject> m_InfectedIcon;
};
