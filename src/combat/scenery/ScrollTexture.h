#pragma once

#include "engine/scene/SceneObject.h"

/// Lets the pattern on its object's model drift.
class ScrollTexture : public Component
{
public:
    DESCRIBE_AFTER(Component, ScrollTexture, m_ScrollSpeed)

private:
    void OnUpdate() override;

    glm::vec2 m_ScrollSpeed{0}; ///< in tiles a second
};
