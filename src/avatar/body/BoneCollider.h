#pragma once

#include "engine/physics/Colliders.h"

/// The hull of the bone that its object is named after, in whatever model is shown above it.
class BoneCollider : public ModelCollider
{
public:
    DESCRIBE_AFTER(Collider, BoneCollider)

private:
    void OnCreate() override;
};
