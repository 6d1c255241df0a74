/*
 * Registers the component; the bar and labels work as in the base, without a hint.
 */
#include "hud/scores/EliminationScoreHUDUIViewController.h"

#include "engine/audio/AudioClip.h"
#include "engine/scene/ComponentClass.h"
#include "hud/labels/LabelDisplayUIItem.h"
#include "hud/scores/BattleBarUIItem.h"

COMPONENT(EliminationScoreHUDUIViewController)
