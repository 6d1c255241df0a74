#include "engine/render/world/WorldDrawing.h"

#include "engine/model/Model.h"

#include <glm/ext/matrix_clip_space.hpp>

static constexpr float FAR = 2000;  ///< in metres
static constexpr float GONE = 0.8f; ///< at a distance of so many radii a sprite has faded away
static constexpr float WHOLE = 2;   ///< and from so many on it is all there

static constexpr float FADED = 0.7f;        ///< the share of the clearance within which nothing is seen of a model
static constexpr float CORNER_REACH = 1.5f; ///< of a sprite, in radii, at most

static constexpr glm::vec3 SHADES{0.06f, 0.24f, -0.1f}; ///< how much brighter a solid's side is that faces each way

void SpriteList::Add(const glm::vec3& centre, const glm::vec3& right, const glm::vec3& up, const SpriteLook& look)
{
    const glm::vec3 traits(look.Shape, look.Light, look.NeedsSky);
    const auto corner = [&](float x, float y) {
        return SpriteVertex{centre + right * x + up * y, {x, y}, look.Tint, traits};
    };
    Add({corner(-1, -1), corner(1, -1), corner(-1, 1), corner(1, 1)});
}

void SpriteList::Add(const std::array<SpriteVertex, 4>& corners)
{
    const auto first = static_cast<uint32_t>(Vertices.size());
    Vertices.insert(Vertices.end(), corners.begin(), corners.end());
    for (const uint32_t corner : {0, 1, 2, 2, 1, 3})
        Indices.push_back(first + corner);
}

void SpriteList::AddTriangle(const std::array<SpriteVertex, 3>& corners)
{
    for (const auto& corner : corners)
    {
        Indices.push_back(static_cast<uint32_t>(Vertices.size()));
        Vertices.push_back(corner);
    }
}

glm::mat4 WorldDrawing::View() const
{
    const auto edge = HalfView * Near;
    return glm::frustumLH_NO(-edge.x, edge.x, -edge.y, edge.y, Near, FAR) * glm::inverse(Eye);
}

void WorldDrawing::AddFacing(const glm::vec3& centre, float radius, float angle, SpriteLook look)
{
    look.Tint.a *= ShareOf(centre, radius);
    if (look.Tint.a <= 0)
        return;
    const auto turn = glm::vec2(std::cos(angle), std::sin(angle)) * radius;
    Sprites.Add(centre, Eye[0] * turn.x + Eye[1] * turn.y, Eye[1] * turn.x - Eye[0] * turn.y, look);
}

void WorldDrawing::AddSolid(const Model& model, const glm::vec3& centre, const glm::mat3& turn, SpriteLook look)
{
    look.Tint.a *= ShareOf(centre, glm::length(turn[0]));
    if (look.Tint.a <= 0)
        return;
    const glm::vec3 traits(SpriteShape::Puff, look.Light, look.NeedsSky); // which is whole in its middle
    for (std::size_t i = 0; i < model.Indices.size(); i += 3)
    {
        const auto corner = [&](std::size_t of) {
            return centre + turn * model.Vertices[model.Indices[i + of]].Position;
        };
        const std::array corners{corner(0), corner(1), corner(2)};
        const auto out = glm::cross(corners[1] - corners[0], corners[2] - corners[0]);
        if (glm::dot(out, corners[0] - EyePosition()) >= 0)
            continue;
        const float shade = 0.8f + glm::dot(glm::normalize(out), SHADES), heat = std::min(shade + 0.15f, 1.0f);
        const auto tint = look.Tint * (look.Light > 0 ? Colour{1, heat, heat * heat} : Colour{shade, shade, shade});
        const auto vertex = [&](const glm::vec3& place) { return SpriteVertex{place, {0, 0}, tint, traits}; };
        Sprites.AddTriangle({vertex(corners[0]), vertex(corners[1]), vertex(corners[2])});
    }
}

float WorldDrawing::ShareOf(const glm::vec3& centre, float radius) const
{
    const auto place = (centre - EyePosition()) * glm::mat3(Eye);
    const auto beside = glm::abs(glm::vec2(place)) - HalfView * place.z;
    const bool isInView = glm::all(glm::lessThan(beside, CORNER_REACH * radius * (1.0f + HalfView)));
    return radius > 0 && isInView ? glm::smoothstep(GONE, WHOLE, place.z / radius) : 0;
}

float WorldDrawing::ShareOf(const std::vector<glm::mat4>& bones) const
{
    float nearest = Clearance;
    for (const auto& bone : bones)
        nearest = std::min(nearest, glm::distance(glm::vec3(bone[3]), EyePosition()));
    return glm::smoothstep(FADED * Clearance, Clearance, nearest);
}

void WorldDrawing::AddLight(const MovingLight& light)
{
    const auto weight = [&](const MovingLight& of) {
        return glm::length(of.Amount) * of.Range / (glm::distance(of.Position, EyePosition()) + of.Range);
    };
    if (light.Range > 0 && weight(light) > weight(Lamp))
        Lamp = light;
}
