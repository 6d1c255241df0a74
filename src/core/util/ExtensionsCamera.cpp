/*
 * Projects the eight corners of a world box onto the screen and returns the smallest area around
 * them.
 */
#include "core/util/ExtensionsCamera.h"

#include "engine/render/Screen.h"
#include "engine/world/Camera.h"

#include <cmath>

Area Extensions::BoundsToRect(const Camera& camera, const Bounds& box)
{
    Area covered{glm::vec2(INFINITY), glm::vec2(-INFINITY)};
    for (int corner = 0; corner < 8; ++corner)
    {
        // Each bit picks the low or high end of one axis: corner 5 is high in x and z.
        const glm::bvec3 isHigh(corner & 1, corner & 2, corner & 4);
        const glm::vec3 seen = camera.WorldToScreenPoint(glm::mix(box.Low, box.High, isHigh));
        const glm::vec2 pixel(seen.x, Screen::Size.y - seen.y);
        covered = {glm::min(covered.Min, pixel), glm::max(covered.Max, pixel)};
    }
    return covered;
}
