/*
 * Computes the points of outlines and sectors in the area's own coordinates, along its upper and
 * left edge, and lets At bring each to the surface. Curves become straight lines, more of them the
 * larger the radius. Both methods end with Clockwise, so that mirrored areas keep the order too.
 */
#include "engine/render/PlacedArea.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/constants.hpp>

static constexpr float LEAST = 0.01f; ///< in pixels, between two points
static constexpr float TURN = glm::two_pi<float>();

/// How many straight lines make a quarter of a circle that looks round.
static int CountSteps(float radius)
{
    // A radius of 16 gives 8 lines.
    return static_cast<int>(std::ceil(1.8f * std::sqrt(radius)));
}

std::vector<glm::vec2> PlacedArea::Outline(float radius, float inset) const
{
    const auto inner = Size - 2 * inset;
    // The radius shrinks with the inset, so the arcs keep their centres: 10 moved in by 1 becomes
    // 9.
    radius = std::clamp(radius - inset, 0.0f, std::min(inner.x, inner.y) / 2);
    const auto straight = inner - 2 * radius;
    const int steps = CountSteps(radius);
    const glm::vec2 corners[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};

    std::vector<glm::vec2> points;
    for (int corner = 0; corner < 4; ++corner)
    {
        const auto centre = inset + radius + corners[corner] * straight;
        const bool isJoined = straight[corner % 2] < LEAST && steps > 0; // the next corner begins where this one ends
        for (int i = 0; i <= steps - isJoined; ++i)
        {
            // As y grows downwards, the first corner turns from the left to the top, and each next
            // one starts a quarter later.
            const float angle = TURN / 4 * (corner + 2 + (steps ? static_cast<float>(i) / steps : 0));
            points.push_back(At(centre + radius * glm::vec2(std::cos(angle), std::sin(angle))));
        }
    }
    return Clockwise(std::move(points));
}

std::vector<glm::vec2> PlacedArea::Sector(float fraction, bool isDisc) const
{
    const auto half = Size / 2.0f;
    const int steps = isDisc ? 4 * CountSteps(std::max(half.x, half.y)) : 8; // through the corners
    std::vector<glm::vec2> points;
    const auto addTip = [&](float turn) {
        const glm::vec2 tip(std::sin(turn * TURN), -std::cos(turn * TURN));
        // Dividing by the longer side pushes the tip from the circle out to the square: an eighth
        // of a turn lands exactly on the upper right corner.
        points.push_back(At(half + half * (isDisc ? tip : tip / std::max(std::abs(tip.x), std::abs(tip.y)))));
    };
    // LEAST keeps a step from falling on the final tip: a quarter of 8 steps adds points 0 and 1,
    // and the tip itself follows.
    for (int i = 0; i < steps * std::min(fraction, 1.0f) - LEAST; ++i)
        addTip(static_cast<float>(i) / steps);
    if (fraction < 1)
    {
        addTip(fraction);
        points.insert(points.begin(), At(half));
    }
    return Clockwise(std::move(points));
}

std::vector<glm::vec2> PlacedArea::Clockwise(std::vector<glm::vec2> points) const
{
    if (glm::determinant(Edges) < 0)
        std::ranges::reverse(points);
    return points;
}
