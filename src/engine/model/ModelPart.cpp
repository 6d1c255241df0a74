#include "engine/model/ModelPart.h"

#include "engine/model/ModelData.h"

#include <glm/gtx/transform.hpp>
#include <random>

using Points = std::vector<glm::vec3>;

static constexpr int TUBE_SIDES = 8;
static constexpr int BEAM_SIDES = 4;
static constexpr int ROCK_POINTS = 22;
static constexpr float GOLDEN_ANGLE = 137.5f;
static constexpr float SHARPEST_BEVEL = 0.4f; ///< the sine of the angle below which a corner's bevel grows no more

static void AddMirrored(Points& points, const glm::vec3& point)
{
    points.push_back(point);
    points.emplace_back(-point.x, point.y, point.z);
}

/// The direction of a corner of a level ring.
static glm::vec3 Around(int corner, int sides)
{
    return TurnOf({0, 360 * (static_cast<float>(corner) + 0.5f) / static_cast<float>(sides), 0})[0];
}

// A bevelled corner is three points, one on each face that meets there.
static Points BoxPoints(const ModelPart& part)
{
    Points points;
    for (int face = 0; face < 3; ++face)
        for (const glm::vec3& corner : {glm::vec3(1, -1, -1), {1, 1, -1}, {1, -1, 1}, {1, 1, 1}})
        {
            const auto taper = corner.y > 0 ? glm::vec3(part.Top.x, 1, part.Top.y) : glm::vec3(1);
            glm::vec3 inset(part.Bevel);
            inset[face] = 0;
            AddMirrored(points, corner * (*part.Box / 2.0f * taper - inset));
        }
    return points;
}

static Points LoftPoints(const ModelPart& part)
{
    const float flat = 1 - part.Round;
    Points points;
    for (const auto& ring : part.Loft)
        for (const glm::vec2& corner : {glm::vec2(1, flat), {flat, 1}, {flat, -1}, {1, -flat}})
            AddMirrored(points, {corner.x * ring[1] / 2, ring[0], ring[3] + corner.y * ring[2] / 2});
    return points;
}

static Points TubePoints(const ModelPart& part)
{
    const int sides = part.Sides.value_or(TUBE_SIDES);
    Points points;
    for (const auto& ring : part.Tube)
        for (int i = 0; i < sides; ++i)
            points.push_back(Around(i, sides) * ring[0] + glm::vec3(0, ring[1], 0));
    return points;
}

static Points CutPoints(const ModelPart& part)
{
    const auto count = part.Cut.size();
    Points points;
    for (std::size_t i = 0; i < count; ++i)
    {
        const auto corner = part.Cut[i];
        const auto ahead = normalize(part.Cut[(i + 1) % count] - corner);
        const auto back = normalize(part.Cut[(i + count - 1) % count] - corner);
        const float sine = std::abs(ahead.x * back.y - ahead.y * back.x);
        const auto inner = corner + (ahead + back) * part.Bevel / std::max(SHARPEST_BEVEL, sine);
        AddMirrored(points, {part.Width / 2 - part.Bevel, corner.y, corner.x});
        AddMirrored(points, {part.Width / 2, inner.y, inner.x});
    }
    return points;
}

static Points BarPoints(const ModelPart& part, const glm::vec3& from, const glm::vec3& to, float tip)
{
    const int sides = part.Sides.value_or(BEAM_SIDES);
    const auto along = normalize(to - from);
    const auto across = normalize(cross(along, std::abs(along.y) > 0.99f ? glm::vec3(0, 0, 1) : glm::vec3(0, 1, 0)));
    Points points;
    for (int i = 0; i < sides; ++i)
    {
        const auto corner = Around(i, sides) * part.Width / 2.0f / Around(0, sides).x;
        const auto out = across * corner.x + cross(along, across) * corner.z;
        points.push_back(from + out);
        points.push_back(to + out * tip);
    }
    return points;
}

// A rough spiral from pole to pole.
static Points RockPoints(const glm::vec3& size, const glm::vec3& position)
{
    std::minstd_rand random(static_cast<unsigned>(std::lround(std::trunc(dot(position, glm::vec3(731, 197, 419))))) &
                            0xFFFF);
    const auto upTo = [&](unsigned limit) { return static_cast<float>(random() % limit); };
    Points points;
    for (int i = 0; i < ROCK_POINTS; ++i)
    {
        const auto step = static_cast<float>(i);
        const float latitude = glm::degrees(std::asin((2 * step + 1) / ROCK_POINTS - 1));
        const glm::vec3 out = TurnOf({latitude, step * GOLDEN_ANGLE + upTo(48), 0})[2];
        points.push_back(out * size * (0.4f + upTo(100) / 700));
    }
    return points;
}

glm::mat4 ModelPart::Place() const
{
    return translate(At) * TurnOf(Turn) * scale(glm::vec3(Scale));
}

std::vector<Points> ModelPart::Outlines(const glm::vec3& position) const
{
    std::vector<Points> outlines;
    if (Box)
        outlines.push_back(BoxPoints(*this));
    if (!Loft.empty())
        outlines.push_back(LoftPoints(*this));
    if (!Tube.empty())
        outlines.push_back(TubePoints(*this));
    if (!Cut.empty())
        outlines.push_back(CutPoints(*this));
    if (Rock)
        outlines.push_back(RockPoints(*Rock, position));
    for (std::size_t i = 1; i < Beam.size(); ++i)
        outlines.push_back(BarPoints(*this, Beam[i - 1], Beam[i], i + 1 == Beam.size() ? Tip : 1));
    return outlines;
}
