/*
 * Fits a state into the time between blows with 1 as the lowest multiplier: 1 second into 2 gives
 * 0.5, which is raised to 1.
 */
#include "combat/animation/AttackSpeedAnimBehaviour.h"

void AttackSpeedAnimBehaviour::SetHitSpeed(float hitTimeSecs)
{
    FitInto(hitTimeSecs);
    m_SpeedMultiplier = std::max(m_SpeedMultiplier, 1.0f);
}

STATE_BEHAVIOUR(AttackSpeedAnimBehaviour)
