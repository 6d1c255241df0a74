#pragma once

#include "combat/animation/TimedAnimBehaviour.h"

class SceneObject;

/// Makes a state last from one blow to the next, by the parameter "AttackSpeed".
class MeleeAnimBehaviour : public TimedAnimBehaviour
{
public:
    MeleeAnimBehaviour() : TimedAnimBehaviour(1) {}

    /// Takes the seconds between two blows.
    virtual void SetHitSpeed(float hitTimeSecs) { FitInto(hitTimeSecs); }

    /// Does that for all such states of the animator that moves a figure.
    static void SetHitSpeedOf(const SceneObject& figure, float hitTimeSecs);

    void OnEnter(Animator& animator) override;

    DESCRIBE_AFTER(TimedAnimBehaviour, MeleeAnimBehaviour)
};
