/*
 * Writes one configured speed to the animator on entry, on exit or both; by default that is 1, on
 * entry only.
 */
#include "combat/animation/ResetSpeedAnimBehaviour.h"

#include "engine/animation/Animator.h"

void ResetSpeedAnimBehaviour::OnEnter(Animator& animator)
{
    if (m_OnStateEnter)
        animator.Speed = m_Speed;
}

void ResetSpeedAnimBehaviour::OnExit(Animator& animator)
{
    if (m_OnStateExit)
        animator.Speed = m_Speed;
}

STATE_BEHAVIOUR(ResetSpeedAnimBehaviour)
