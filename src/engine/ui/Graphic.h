#pragma once

#include "engine/render/Area.h"
#include "engine/render/Colour.h"
#include "engine/ui/Widget.h"

class Painter;
class Rect;

/// A widget that can be seen.
class Graphic : public Widget
{
public:
    /// The colour that it is drawn in, or through which its picture is seen.
    const Colour& Tint() const { return m_Tint; }
    void SetTint(const Colour& tint) { m_Tint = tint; }

    /// Whether it takes the touches that meet it, for itself or a widget above it.
    bool IsTouchable() const { return m_IsTouchable; }

    /// Its rectangle.
    Rect& Frame() const;

    /// The size that it takes when it is free to, within a width if that isn't 0.
    virtual glm::vec2 ContentSize(float width) const;

    /// Draws it in an area, in units of the painter's transform.
    virtual void Draw(Painter& painter, const Area& area, const Colour& tint) const = 0;

    DESCRIBE_AFTER(Widget, Graphic, m_Tint, m_IsTouchable)

protected:
    void OnCreate() override;

    Colour m_Tint;
    bool m_IsTouchable = true;
};
