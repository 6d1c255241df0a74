#include "engine/render/world/WorldDrawing.h"

#include <glm/ext/matrix_clip_space.hpp>

static constexpr float FAR = 2000;  ///< in metres
static constexpr float GONE = 0.8f; ///< at a distance of so many radii a sprite has faded away
static constexpr float WHOLE = 2;   ///< and from so many on it is all there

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
    for (const int corner : {0, 1, 2, 2, 1, 3})
        Vertices.push_back(corners[corner]);
}

glm::mat4 WorldDrawing::View() const
{
    return glm::perspectiveLH_NO(glm::radians(FieldOfView), Aspect, Near, FAR) * glm::inverse(Eye);
}

void WorldDrawing::AddFacing(const glm::vec3& centre, float radius, float angle, SpriteLook look)
{
    const float ahead = glm::dot(centre - EyePosition(), glm::vec3(Eye[2]));
    if (radius <= 0 || ahead <= GONE * radius)
        return;
    look.Tint.a *= glm::smoothstep(GONE, WHOLE, ahead / radius);
    const auto turn = glm::vec2(std::cos(angle), std::sin(angle)) * radius;
    Sprites.Add(centre, Eye[0] * turn.x + Eye[1] * turn.y, Eye[1] * turn.x - Eye[0] * turn.y, look);
}

void WorldDrawing::AddLight(const MovingLight& light)
{
    const auto weight = [&](const MovingLight& of) {
        return glm::length(of.Amount) * of.Range / (glm::distance(of.Position, EyePosition()) + of.Range);
    };
    if (light.Range > 0 && weight(light) > weight(Lamp))
        Lamp = light;
}
