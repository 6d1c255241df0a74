#pragma once

#include "engine/scene/SceneObject.h"

class WorldText;

/// A number that leaps out of whom the local player has hurt, falls back and goes to its pool.
class FlyingText : public Component
{
public:
    /// Shows a text, and throws it up from a place in the world.
    void Setup(const std::string& message, const glm::vec3& position);

    DESCRIBE_AFTER(Component, FlyingText, m_Label, m_Lifetime, m_Gravity, m_MinVelocity, m_MaxVelocity)

private:
    void OnUpdate() override;

    glm::vec3 CreateRandomVelocity() const;

    Ref<WorldText> m_Label;
    float m_Lifetime = 1;
    float m_Gravity = 0;
    float m_MinVelocity = 0;
    float m_MaxVelocity = 0;

    float m_Time = 0;
    glm::vec3 m_Velocity{0};
};
