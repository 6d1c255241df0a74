#pragma once

#include "combat/animation/TimedAnimBehaviour.h"

/// Makes a state last as long as reloading does, by the parameter "ReloadSpeed".
class ReloadAnimBehaviour : public TimedAnimBehaviour
{
public:
    ReloadAnimBehaviour() : TimedAnimBehaviour(0) {}

    /// Takes the seconds that reloading lasts.
    void SetReloadSpeed(float reloadTimeSecs) { FitInto(reloadTimeSecs); }

    void OnEnter(Animator& animator) override { Apply(animator, "ReloadSpeed", "reload"); }

    DESCRIBE_AFTER(TimedAnimBehaviour, ReloadAnimBehaviour)
};
