#pragma once

#include "engine/scene/Component.h"

/// A part of a widget on which the places and sizes of others depend.
class Widget : public Component
{
public:
    DESCRIBE_AFTER(Component, Widget)

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnAnimated() override;
    void OnDetach() override;
};
