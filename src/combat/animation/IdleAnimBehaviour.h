#pragma once

#include "engine/animation/Animator.h"

/// Gives the animator its usual speed back when its state begins.
class IdleAnimBehaviour : public StateBehaviour
{
public:
    void OnEnter(Animator& animator) override { animator.Speed = 1; }

    DESCRIBE_AFTER(StateBehaviour, IdleAnimBehaviour)
};
