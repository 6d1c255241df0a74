#pragma once

#include "engine/ui/Graphic.h"

class Camera;

/// A widget that shows what a camera sees, with nothing behind it: figures and weapons in the menus. The camera is
/// switched off, so that it doesn't fill the screen too, and sees only the layer that the models lie in.
class CameraView : public Graphic
{
public:
    CameraView() { m_IsTouchable = false; }

    void Draw(Painter& painter, const Area& area, const Colour& tint) const override;

    Ref<Camera> Source;

    DESCRIBE_AFTER(Graphic, CameraView, Source)
};
