#pragma once

#include "engine/ui/Widget.h"

/// Shows of the widgets below its object only what lies within the object's rectangle.
class Mask : public Widget
{
public:
    DESCRIBE_AFTER(Widget, Mask)
};
