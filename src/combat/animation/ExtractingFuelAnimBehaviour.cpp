/*
 * Sets the animator's own speed so that the state fills the extraction time: 3 seconds of
 * animation over 6 run at 0.5.
 */
#include "combat/animation/ExtractingFuelAnimBehaviour.h"

#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorData.h"

void ExtractingFuelAnimBehaviour::SetJammed(bool isJammed)
{
    if (!m_Animator)
        return;
    // Letting go returns to the speed worked out on entry, not to 1.
    m_Animator->Speed = isJammed ? 0 : m_Speed;
    IsJammed = isJammed;
}

void ExtractingFuelAnimBehaviour::OnEnter(Animator& animator)
{
    m_Animator = &animator;
    m_Speed = m_ExtractionLength > 0 ? State().Length / m_ExtractionLength : 1;
    animator.Speed = m_Speed;
}

STATE_BEHAVIOUR(ExtractingFuelAnimBehaviour)
