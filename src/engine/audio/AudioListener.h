#pragma once

#include "engine/scene/Component.h"

#include <glm/vec3.hpp>

/// The player's ears, where the object is that carries it. Of several, the one that began to run last counts.
class AudioListener : public Component
{
public:
    /// A place in the world as it lies from the ears: right, up and forward.
    static glm::vec3 DirectionTo(const glm::vec3& position);

    DESCRIBE_AFTER(Component, AudioListener)

private:
    void OnEnable() override;
    void OnDisable() override;
};
