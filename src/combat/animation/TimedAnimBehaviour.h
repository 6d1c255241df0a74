#pragma once

#include "engine/animation/StateBehaviour.h"

/// Makes its state last as long as a weapon takes, by a parameter that the state's speed follows.
class TimedAnimBehaviour : public StateBehaviour
{
public:
    DESCRIBE_AFTER(StateBehaviour, TimedAnimBehaviour)

protected:
    explicit TimedAnimBehaviour(float speedMultiplier) : m_SpeedMultiplier(speedMultiplier) {}

    /// Takes the seconds that the state is to last; without any it keeps its own length.
    void FitInto(float seconds);

    /// Sets the parameter, unless that would hold the animator for ever; the log then names what is sped up.
    void Apply(Animator& animator, std::string_view parameter, std::string_view what, float factor = 1) const;

    float m_SpeedMultiplier;
};
