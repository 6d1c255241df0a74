#pragma once

#include "engine/scene/Component.h"

/// Lets its object outlive the scene that it came with.
class KeptAcrossLoads : public Component
{
public:
    DESCRIBE_AFTER(Component, KeptAcrossLoads)

private:
    void OnCreate() override;
};
