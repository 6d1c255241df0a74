#pragma once

#include "engine/world/Gradient.h"
#include "engine/world/Visual.h"

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

/// A soft ribbon through points, which faces the camera: tracers, beams, smoke, the arc of a throw.
class LineRenderer : public Visual
{
public:
    void AddTo(WorldDrawing& drawing) const override;

    std::vector<glm::vec3> Points;
    bool IsLocal = false;   ///< the points lie in the object's space, not the world's
    glm::vec2 Width{0.05f}; ///< at the first point and at the last, in metres
    Gradient Colours;       ///< from the first point to the last
    float Light = 0;        ///< 0 covers what is behind it, 1 only adds to it

    DESCRIBE_AFTER(Visual, LineRenderer, Points, IsLocal, Width, Colours, Light)
};
