/*
 * Picks the hint by the local player's team each time the base is about to show one, so it follows
 * a change of side. Without an avatar he gets the survivors' hint.
 */
#include "hud/scores/InfectedScoreHUDUIViewController.h"

#include "avatar/players/LocalAvatar.h"
#include "core/flow/GameManager.h"
#include "engine/audio/AudioClip.h"
#include "engine/scene/ComponentClass.h"
#include "hud/labels/LabelDisplayUIItem.h"
#include "hud/scores/BattleBarUIItem.h"

Ref<SceneObject> InfectedScoreHUDUIViewController::Hint() const
{
    const auto me = GameManager::GameState()->MyAvatar;
    return me && me->Team() == TeamID::Infected ? m_InfectedObjectiveHint : m_SurvivorObjectiveHint;
}

COMPONENT(InfectedScoreHUDUIViewController)
