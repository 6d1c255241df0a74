#pragma once

#include <cmath>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

/// Vectors made from others, and vectors as sizes.
namespace ExtensionsVector2
{
/// The vector with another x or y.
inline glm::vec2 SetX(glm::vec2 vector, float x)
{
    return {x, vector.y};
}
inline glm::vec2 SetY(glm::vec2 vector, float y)
{
    return {vector.x, y};
}

/// The parts of a size.
inline float Width(glm::vec2 size)
{
    return size.x;
}
inline float Height(glm::vec2 size)
{
    return size.y;
}
}

/// Vectors made from others.
namespace ExtensionsVector3
{
/// The vector with another x, y or z.
inline glm::vec3 SetX(const glm::vec3& vector, float x)
{
    return {x, vector.y, vector.z};
}
inline glm::vec3 SetY(const glm::vec3& vector, float y)
{
    return {vector.x, y, vector.z};
}
inline glm::vec3 SetZ(const glm::vec3& vector, float z)
{
    return {vector.x, vector.y, z};
}

/// The vector with something added to its coordinates.
inline glm::vec3 Add(const glm::vec3& vector, float x, float y, float z)
{
    return vector + glm::vec3(x, y, z);
}
inline glm::vec3 AddX(const glm::vec3& vector, float x)
{
    return Add(vector, x, 0, 0);
}
inline glm::vec3 AddY(const glm::vec3& vector, float y)
{
    return Add(vector, 0, y, 0);
}
inline glm::vec3 AddZ(const glm::vec3& vector, float z)
{
    return Add(vector, 0, 0, z);
}

/// The vector with so many decimals; a half is rounded to the even neighbour.
inline glm::vec3 Round(const glm::vec3& vector, int decimals)
{
    const double scale = std::pow(10.0, decimals);
    const auto round = [scale](double value) { return std::nearbyint(value * scale) / scale; };
    return {round(vector.x), round(vector.y), round(vector.z)};
}
}
