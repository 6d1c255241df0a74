#pragma once

#include "engine/model/Bounds.h"

#include <array>
#include <glm/mat4x4.hpp>

/// The space between the four sides of a camera's view.
class Frustum
{
public:
    /// Takes the transform from the world to the picture.
    explicit Frustum(const glm::mat4& view)
    {
        const auto rows = glm::transpose(view);
        m_Sides = {rows[3] + rows[0], rows[3] - rows[0], rows[3] + rows[1], rows[3] - rows[1]};
    }

    /// Whether something of a box may be seen.
    bool Meets(const Bounds& box) const
    {
        for (const auto& side : m_Sides)
        {
            const auto innermost = glm::mix(box.Low, box.High, glm::greaterThan(glm::vec3(side), glm::vec3(0)));
            if (glm::dot(side, glm::vec4(innermost, 1)) < 0)
                return false;
        }
        return true;
    }

private:
    std::array<glm::vec4, 4> m_Sides;
};
