#pragma once

#include "engine/scene/Component.h"

/// Shows in the label on its object which build of the game this is.
class BuildLabelUIItem : public Component
{
public:
    DESCRIBE_AFTER(Component, BuildLabelUIItem)

private:
    void OnCreate() override;
};
