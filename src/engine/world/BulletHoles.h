#pragma once

#include "engine/render/Colour.h"
#include "engine/world/Visual.h"

#include <deque>
#include <glm/vec3.hpp>

/// The last holes that were shot into walls.
class BulletHoles : public Visual
{
public:
    struct Hole
    {
        glm::vec3 Point;
        glm::vec3 Across; ///< from the middle to two sides
        glm::vec3 Along;
    };

    /// Adds a hole, turned by chance, to a surface that faces this way; the oldest one makes room.
    void Add(const glm::vec3& point, const glm::vec3& normal);

    /// Mends all walls.
    void Clear() { m_Holes.clear(); }

    /// The holes, from the oldest one on.
    const std::deque<Hole>& Holes() const { return m_Holes; }

    void AddTo(WorldDrawing& drawing) const override;

    int Most = 20;
    float Radius = 0.08f; ///< in metres
    Colour Tint{0.7f, 0.7f, 0.7f, 0.95f};

    DESCRIBE_AFTER(Visual, BulletHoles, Most, Radius, Tint)

private:
    std::deque<Hole> m_Holes;
};
