/*
 * Works out a speed multiplier from a state's length and hands it to the animator as a parameter.
 */
#include "combat/animation/TimedAnimBehaviour.h"

#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorData.h"

void TimedAnimBehaviour::FitInto(float seconds)
{
    // A 3-second state fitted into 2 seconds gets 1.5; zero or negative seconds give 1.
    m_SpeedMultiplier = seconds > 0 ? State().Length / seconds : 1;
}

void TimedAnimBehaviour::Apply(Animator& animator, std::string_view parameter, std::string_view what,
                               float factor) const
{
    // A multiplier of zero, as from a state without length, leaves the parameter at its former
    // value.
    if (m_SpeedMultiplier > 0)
        return animator.Set(parameter, factor * m_SpeedMultiplier);
    Log::Error(Format("Trying to set the {0} speed multiplier to zero. This will freeze the weapons animations.", what),
               &animator);
}
