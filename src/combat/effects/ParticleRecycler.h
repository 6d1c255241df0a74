#pragma once

#include "engine/scene/Component.h"

/// Gives its object back to its pool once none of the object's particles can be alive.
class ParticleRecycler : public Component
{
public:
    DESCRIBE_AFTER(Component, ParticleRecycler)

private:
    void OnEnable() override;
};
