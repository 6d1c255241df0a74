#pragma once

#include "engine/scene/Component.h"

/// Keeps an animation from moving a figure away from its avatar.
class PositionStabilizer : public Component
{
public:
    DESCRIBE_AFTER(Component, PositionStabilizer)

private:
    void OnLateUpdate() override;
};
