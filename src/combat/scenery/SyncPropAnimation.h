#pragma once

#include "engine/scene/Component.h"

/// Keeps the loop of its object's animator in step with the room's clock, so that all players see the same.
class SyncPropAnimation : public Component
{
public:
    DESCRIBE_AFTER(Component, SyncPropAnimation)

private:
    void OnEnable() override;

    Task Align();
};
