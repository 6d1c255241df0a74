#pragma once

#include "engine/posing/PoseKeys.h"
#include "engine/scene/Asset.h"

class Clip;

/// How a figure gets along. Its steps go by the distance covered, its hips turn into a strafe, and backwards the steps
/// run in reverse.
class Gait
{
public:
    /// The clips of a figure by its speed; any may be missing.
    struct Clips
    {
        const Asset<Clip>& Stand;
        const Asset<Clip>& Walk;
        const Asset<Clip>& Run;
    };

    /// Lets seconds pass at a velocity in the figure's own space.
    void Advance(const Clips& clips, const glm::vec3& velocity, float seconds);

    /// Takes on the last velocity at once, instead of by and by.
    void Settle();

    /// Lays standing, walking and running over a pose.
    void Apply(const Clips& clips, PoseKeys& pose) const;

    /// Turns the hips of a finished pose into the way, and leaves the chest as it is.
    void TurnHips(PoseKeys& pose) const;

    /// Lets the hands of a finished pose rock with the steps and the breath, as the figure itself sees them.
    void Bob(PoseKeys& pose) const;

private:
    struct Pace
    {
        float Speed = 0; ///< in metres a second
        float Hips = 0;  ///< in degrees to the right
    };

    /// From 0 to 1: how much the figure moves rather than stands, and runs rather than walks.
    float Moving() const;
    float Running() const;

    Pace m_Wanted;
    Pace m_Pace;
    bool m_IsBackwards = false;
    float m_Steps = 0;  ///< from 0 to 1 in two of them
    float m_Breath = 0; ///< from 0 to 1 in the time of standing
};
