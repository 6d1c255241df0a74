#pragma once

#include "engine/ui/Graphic.h"

/// The frame around the control that a gamepad acts on.
class FocusFrame : public Graphic
{
public:
    FocusFrame();

    void Draw(Painter& painter, const Area& area, const Colour& tint) const override;

    DESCRIBE_AFTER(Graphic, FocusFrame)
};
