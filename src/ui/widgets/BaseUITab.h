#pragma once

#include "engine/scene/Component.h"

/// A page that is opened by a tab. Pages extend Enable and Disable to begin and end their own work; so that they hear
/// of the first time, too, scene data leaves them inactive, as the template `TabPage` does.
class BaseUITab : public Component
{
public:
    /// Shows the page, or hides it.
    virtual void Enable();
    virtual void Disable();

    /// Whether the page is the open one, also while the screen around it is hidden.
    bool IsOpen() const;

    DESCRIBE_AFTER(Component, BaseUITab)
};
