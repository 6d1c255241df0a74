#pragma once

#include "combat/animation/MeleeAnimBehaviour.h"

/// Speeds a state up so that it ends before the next blow, but never slows it down.
class AttackSpeedAnimBehaviour : public MeleeAnimBehaviour
{
public:
    void SetHitSpeed(float hitTimeSecs) override;

    DESCRIBE_AFTER(MeleeAnimBehaviour, AttackSpeedAnimBehaviour)
};
