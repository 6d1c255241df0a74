#include "engine/input/StepRepeater.h"

#include "engine/base/Clock.h"

#include <glm/common.hpp>
#include <utility>

static constexpr float THRESHOLD = 0.5;         ///< how far a stick must be pushed
static constexpr double REPEAT_DELAY = 0.4;     ///< from the first step to the second, in seconds
static constexpr double REPEAT_INTERVAL = 0.12; ///< between those that follow

static glm::ivec2 MainDirection(glm::vec2 held)
{
    const glm::vec2 size = glm::abs(held);
    if (std::max(size.x, size.y) < THRESHOLD)
        return {0, 0};
    return size.x > size.y ? glm::ivec2(glm::sign(held.x), 0) : glm::ivec2(0, glm::sign(held.y));
}

glm::ivec2 StepRepeater::Next(glm::vec2 held)
{
    const glm::ivec2 direction = MainDirection(held);
    m_AwaitsRest &= direction != glm::ivec2(0);
    if (m_AwaitsRest)
        return {0, 0};
    const bool isNew = std::exchange(m_Direction, direction) != direction;
    const double now = Clock::Seconds();
    if (!isNew && now < m_NextRepeat)
        return {0, 0};
    m_NextRepeat = now + (isNew ? REPEAT_DELAY : REPEAT_INTERVAL);
    return direction;
}
