#pragma once

#include "core/util/LimitedQueue.h"
#include "engine/render/Colour.h"

#include <glm/vec3.hpp>

/// Keeps the last places that were told of a character.
class PositionSyncDebugger
{
public:
    struct PositionInfo
    {
        glm::vec3 Position{0};
        float HorizontalRotation = 0; ///< in degrees
        Colour Color;                 ///< red where the character stood at the oldest place that was kept, else green
    };

    /// Takes a place, with the rotation as rooms carry it.
    void AddSample(const glm::vec3& position, uint8_t horizontalRotation);

    LimitedQueue<PositionInfo> Positions{20};
};
