/*
 * Draws an outline around its rectangle, widened by 4 units on every side, in the accent colour if
 * that can be parsed. It takes no touches, which leaves them to the control it surrounds.
 */
#include "engine/ui/FocusFrame.h"

#include "engine/render/Painter.h"
#include "engine/scene/ComponentClass.h"

static constexpr float WIDTH = 4;
static constexpr float CORNER = 12;

FocusFrame::FocusFrame()
{
    m_Tint = Colour::Parse("accent").value_or(Colour());
    m_IsTouchable = false;
}

void FocusFrame::Draw(Painter& painter, const Area& area, const Colour& tint) const
{
    painter.Outline({area.Min - WIDTH, area.Max + WIDTH}, tint, WIDTH, CORNER);
}

COMPONENT(FocusFrame)
