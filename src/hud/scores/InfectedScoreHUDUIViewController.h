#pragma once

#include "hud/scores/BattleView.h"

/// Shows who still survives, and tells the local player what his side is after.
class InfectedScoreHUDUIViewController : public BattleView
{
public:
    DESCRIBE_AFTER(BattleView, InfectedScoreHUDUIViewController, m_SurvivorObjectiveHint, m_InfectedObjectiveHint)

private:
    Ref<SceneObject> Hint() const override;

    Ref<SceneObject> m_SurvivorObjectiveHint;
    Ref<SceneObject> m_InfectedObjectiveHint;
};
