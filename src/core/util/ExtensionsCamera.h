#pragma once

#include "engine/model/Bounds.h"
#include "engine/render/Area.h"

class Camera;

namespace Extensions
{
/// The area of the screen that a box in the world covers, in pixels from the upper left corner.
Area BoundsToRect(const Camera& camera, const Bounds& box);
}
