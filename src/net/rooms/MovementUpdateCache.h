#pragma once

#include <cstdint>
#include <glm/vec3.hpp>

/// Tells whether a player's state is worth sending: for a while after each change.
class MovementUpdateCache
{
public:
    /// Takes the present state, and says whether to send it. Turning alone counts only after a rest.
    bool Update(const glm::vec3& position, uint8_t yaw, uint8_t pitch, uint8_t flags);

private:
    glm::vec3 m_Position{0};
    uint8_t m_Yaw = 0;
    uint8_t m_Pitch = 0;
    uint8_t m_Flags = 0;
    double m_Deadline = 0; ///< in game time
};
