#include "engine/world/BulletHoles.h"

#include "engine/base/Random.h"
#include "engine/render/world/WorldDrawing.h"
#include "engine/scene/ComponentClass.h"

#include <glm/gtc/quaternion.hpp>

static constexpr float LIFT = 0.01f; ///< in metres off the surface, which would else flicker through

void BulletHoles::Add(const glm::vec3& point, const glm::vec3& normal)
{
    if (!(glm::length(normal) > 0))
        return;
    const auto out = glm::normalize(normal);
    const auto aside = std::abs(out.x) < std::abs(out.y) ? glm::vec3(1, 0, 0) : glm::vec3(0, 1, 0);
    const auto turn = glm::angleAxis(Random::Range(0.0f, glm::two_pi<float>()), out);
    const auto across = turn * glm::normalize(glm::cross(out, aside)) * Radius;
    m_Holes.push_back({point + out * LIFT, across, glm::cross(out, across)});
    if (std::ssize(m_Holes) > Most)
        m_Holes.pop_front();
}

void BulletHoles::AddTo(WorldDrawing& drawing) const
{
    for (const auto& hole : m_Holes)
        drawing.Marks.Add(hole.Point, hole.Across, hole.Along, {SpriteShape::Hole, Tint});
}

COMPONENT(BulletHoles)
