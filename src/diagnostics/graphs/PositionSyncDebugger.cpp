#include "diagnostics/graphs/PositionSyncDebugger.h"

#include "core/util/AngleConversion.h"

static constexpr Colour GREEN{0, 1, 0};
static constexpr Colour RED{1, 0, 0};

void PositionSyncDebugger::AddSample(const glm::vec3& position, uint8_t horizontalRotation)
{
    const bool isRepeated = Positions.Count() > 0 && Positions[0].Position == position;
    Positions.Enqueue({position, AngleConversion::Byte2Angle(horizontalRotation), isRepeated ? RED : GREEN});
}
