#pragma once

#include "engine/scene/Component.h"

/// Marks a place where shots leave a weapon, along the object's forward axis.
class MuzzlePart : public Component
{
public:
    DESCRIBE_AFTER(Component, MuzzlePart)
};
