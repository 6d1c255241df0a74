#pragma once

#include "engine/scene/Component.h"

/// Plays or stops the particles of its object whenever that is enabled, as the player's graphics options say. It stands
/// after them among the object's components.
class EnvironmentalParticleSwitch : public Component
{
public:
    DESCRIBE_AFTER(Component, EnvironmentalParticleSwitch)

private:
    void OnEnable() override;
};
