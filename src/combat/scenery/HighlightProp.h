#pragma once

#include "engine/scene/Component.h"

/// A developer's button that outlines its object; only debug builds show it.
class HighlightProp : public Component
{
public:
    DESCRIBE_AFTER(Component, HighlightProp)

private:
    void OnGUI() override;

    bool m_IsHighlighted = false;
};
