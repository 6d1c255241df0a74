#pragma once

#include "engine/scene/Component.h"

#include <glm/vec2.hpp>

/// Lies on the camera that draws the weapon in hand, and lets it swing back after it was turned aside.
class WeaponCamera : public Component
{
public:
    glm::vec2 CurrentAngle{0}; ///< degrees to the right and up

    /// Whether the camera on its object draws.
    bool IsEnabled() const;
    void SetEnabled(bool isEnabled);

    DESCRIBE_AFTER(Component, WeaponCamera, m_MaxDisplacement)

private:
    void OnLateUpdate() override;

    float m_MaxDisplacement = 0.8f; ///< degrees
};
