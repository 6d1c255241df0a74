#pragma once

#include "engine/scene/Component.h"

#include <glm/vec3.hpp>

/// Lets its object tremble sideways and up and down, all the time.
class PerlinShake : public Component
{
public:
    DESCRIBE_AFTER(Component, PerlinShake, m_Magnitude)

private:
    void OnCreate() override;
    void OnUpdate() override;

    float m_Magnitude = 0.1f; ///< metres
    glm::vec3 m_OriginalLocalPosition{0};
};
