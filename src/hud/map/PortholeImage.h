#pragma once

#include "engine/ui/Image.h"

/// A picture that is seen through a round window, however it is moved, turned and scaled behind that.
class PortholeImage : public Image
{
public:
    void Draw(Painter& painter, const Area& area, const Colour& tint) const override;

    DESCRIBE_AFTER(Image, PortholeImage, m_Window)

private:
    Ref<Rect> m_Window; ///< a square, which the circle fills
};
