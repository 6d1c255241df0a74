#pragma once

#include <glm/vec2.hpp>

/// Turns a direction that the player holds into steps through a menu: one at once, and more after a delay.
class StepRepeater
{
public:
    /// The step of this frame, left, right, up or down; zero for most.
    glm::ivec2 Next(glm::vec2 held);

    /// Gives no more steps until the direction is let go.
    void AwaitRest() { m_AwaitsRest = true; }

private:
    glm::ivec2 m_Direction{0};
    double m_NextRepeat = 0;
    bool m_AwaitsRest = false;
};
