#pragma once

#include "hud/scores/BattleView.h"

/// Shows who is left in a round of Elimination.
class EliminationScoreHUDUIViewController : public BattleView
{
public:
    DESCRIBE_AFTER(BattleView, EliminationScoreHUDUIViewController)
};
