#include "engine/world/LineRenderer.h"

#include "engine/render/world/WorldDrawing.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

static constexpr float LEAST_WIDTH = 0.002f; ///< for each metre from the eye: a thinner line would fall between pixels

/// The points of a line, with as many between them as let every colour of its gradient be seen.
static std::vector<glm::vec3> Subdivide(std::vector<glm::vec3> points, std::size_t colours)
{
    if (points.size() >= colours)
        return points;
    std::vector<glm::vec3> finer{points.front()};
    for (std::size_t i = 1; i < points.size(); ++i)
        for (std::size_t step = 1; step < colours; ++step)
            finer.push_back(glm::mix(points[i - 1], points[i], static_cast<float>(step) / (colours - 1.0f)));
    return finer;
}

void LineRenderer::AddTo(WorldDrawing& drawing) const
{
    if (Points.size() < 2)
        return;
    auto points = Subdivide(Points, Colours.size());
    if (IsLocal)
        for (auto& point : points)
            point = Object().PointToWorld(point);

    const std::size_t last = points.size() - 1;
    const glm::vec3 traits(SpriteShape::Band, Light, 0);
    std::array<SpriteVertex, 4> corners;
    for (std::size_t i = 0; i <= last; ++i)
    {
        const float fraction = static_cast<float>(i) / static_cast<float>(last);
        const auto sight = points[i] - drawing.EyePosition();
        const auto across = glm::cross(points[std::min(i + 1, last)] - points[i > 0 ? i - 1 : 0], sight);
        const float width = std::max(std::lerp(Width.x, Width.y, fraction), LEAST_WIDTH * glm::length(sight));
        const auto side = glm::length(across) > 0 ? glm::normalize(across) * width / 2.0f : glm::vec3(0);
        const auto colour = ColourAt(Colours, fraction);
        corners = {corners[2], corners[3], SpriteVertex{points[i] - side, {-1, 0}, colour, traits},
                   SpriteVertex{points[i] + side, {1, 0}, colour, traits}};
        if (i > 0)
            drawing.Sprites.Add(corners);
    }
}

COMPONENT(LineRenderer)
