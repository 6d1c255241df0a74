#pragma once

#include "engine/ui/Widget.h"

#include <glm/vec2.hpp>

class Graphic;
class Painter;

/// Shows the widgets on and below its object over the whole screen. It is at least 1280 units wide and 720 high,
/// whatever the screen's pixels.
class Canvas : public Widget
{
public:
    /// Draws all canvases, those of a higher order over the others.
    static void DrawAll(Painter& painter);

    /// Whether one of them hides the world.
    static bool HidesWorld();

    /// The uppermost touchable widget at a point of the screen, in pixels; empty when there is none.
    static Ref<Graphic> FindAt(glm::vec2 point);

    /// How many pixels a unit takes.
    static float Scale();

    int Order() const { return m_Order; }

    /// Whether it hides all that lies below it, so that none of that has to be drawn.
    bool IsOpaque() const { return m_IsOpaque; }
    void SetOpaque(bool isOpaque);

    DESCRIBE_AFTER(Widget, Canvas, m_Order)

private:
    friend class Rect;

    void OnCreate() override;

    /// Lays the object over the whole screen; gives its size in units.
    glm::vec2 Fit() const;

    int m_Order = 0;
    bool m_IsOpaque = false;
};
