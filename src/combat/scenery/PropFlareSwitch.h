#pragma once

#include "engine/scene/Component.h"

/// Shows the flare and the beam of its object only to a player who wants flares.
class PropFlareSwitch : public Component
{
public:
    DESCRIBE_AFTER(Component, PropFlareSwitch)

private:
    void OnEnable() override;
};
