#pragma once

#include "engine/render/Area.h"
#include "engine/render/Screen.h"

/// Areas made from others. Which way y grows matters to ContainsTouch only.
namespace ExtensionsRect
{
/// Half the size of the area.
inline float HalfWidth(const Area& area)
{
    return area.Size().x * 0.5f;
}
inline float HalfHeight(const Area& area)
{
    return area.Size().y * 0.5f;
}

/// The area on the way to another one: 0 is the area itself, 1 and more the other.
inline Area Lerp(const Area& area, const Area& target, float t)
{
    const float share = glm::clamp(t, 0.0f, 1.0f);
    return {glm::mix(area.Min, target.Min, share), glm::mix(area.Max, target.Max, share)};
}

/// The area made wider and higher; its first corner stays.
inline Area Expand(const Area& area, float width, float height)
{
    return {area.Min, area.Max + glm::vec2(width, height)};
}

/// The area without a border on each side; borders that are too wide turn it inside out.
inline Area Contract(const Area& area, float horizontal, float vertical)
{
    const glm::vec2 border(horizontal, vertical);
    return {area.Min + border, area.Max - border};
}

/// The area moved.
inline Area OffsetBy(const Area& area, glm::vec2 offset)
{
    return {area.Min + offset, area.Max + offset};
}
inline Area OffsetBy(const Area& area, float x, float y)
{
    return OffsetBy(area, glm::vec2(x, y));
}

/// The sum of both places and of both sizes.
inline Area Add(const Area& area, const Area& other)
{
    return {area.Min + other.Min, area.Max + other.Max};
}

/// A box of the size given in the middle of the area, or centred in one direction only; it is placed as seen from the
/// area's first corner.
inline Area Center(const Area& area, float width, float height)
{
    const glm::vec2 size(width, height);
    const glm::vec2 corner = (area.Size() - size) * 0.5f;
    return {corner, corner + size};
}
inline Area CenterHorizontally(const Area& area, float y, float width, float height)
{
    const float x = HalfWidth(area) - width * 0.5f;
    return {{x, y}, {x + width, y + height}};
}
inline Area CenterVertically(const Area& area, float x, float width, float height)
{
    const float y = HalfHeight(area) - height * 0.5f;
    return {{x, y}, {x + width, y + height}};
}

/// The area moved to the middle of the screen.
inline Area Center(const Area& area)
{
    return Center({{}, Screen::Size}, area.Size().x, area.Size().y);
}

/// Whether a touch lies in an area whose y grows downwards from the top of the screen.
inline bool ContainsTouch(const Area& area, glm::vec2 touch)
{
    return area.Contains({touch.x, Screen::Size.y - touch.y});
}
}
