/*
 * Keeps a deadline one second past the last change that counts, and asks for sending until game
 * time reaches it.
 */
#include "net/rooms/MovementUpdateCache.h"

#include "engine/scene/Time.h"

static constexpr double SENDING_SECONDS = 1;
static constexpr double REST_SECONDS = 0.5;

bool MovementUpdateCache::Update(const glm::vec3& position, uint8_t yaw, uint8_t pitch, uint8_t flags)
{
    const bool hasMoved = position != m_Position || flags != m_Flags;
    const bool hasTurned = yaw != m_Yaw || pitch != m_Pitch;
    // After a last movement at 10 s, the deadline is 11, and turning alone counts again only after
    // 11.5.
    if (hasMoved || (hasTurned && Time::Now > m_Deadline + REST_SECONDS))
        m_Deadline = Time::Now + SENDING_SECONDS;
    m_Position = position;
    m_Yaw = yaw;
    m_Pitch = pitch;
    m_Flags = flags;
    return m_Deadline > Time::Now;
}
