/*
 * Passes the time between blows to a figure's melee states, and applies the resulting multiplier
 * when such a state begins.
 */
#include "combat/animation/MeleeAnimBehaviour.h"

#include "engine/animation/Animator.h"

void MeleeAnimBehaviour::SetHitSpeedOf(const SceneObject& figure, float hitTimeSecs)
{
    if (const auto animator = figure.GetBelow<Animator>(Which::All))
        for (const auto& behaviour : animator->Behaviours<MeleeAnimBehaviour>())
            behaviour->SetHitSpeed(hitTimeSecs);
}

void MeleeAnimBehaviour::OnEnter(Animator& animator)
{
    // The animator's present speed is multiplied in: speed 2 and multiplier 1.5 set the parameter
    // to 3.
    Apply(animator, "AttackSpeed", "attack", animator.Speed);
}

STATE_BEHAVIOUR(MeleeAnimBehaviour)
