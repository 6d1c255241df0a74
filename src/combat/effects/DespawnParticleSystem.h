#pragma once

#include "engine/scene/Component.h"

/// Gives its object back to its pool soon after the object's particles have stopped playing.
class DespawnParticleSystem : public Component
{
public:
    DESCRIBE_AFTER(Component, DespawnParticleSystem)

private:
    void OnEnable() override;
    void OnUpdate() override;

    double m_NextCheckTime = 0;
};
