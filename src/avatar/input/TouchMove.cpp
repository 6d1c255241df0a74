/*
 * Turns a finger's travel into a push measured in zone sizes, which starts anew from wherever the
 * finger came down.
 */
#include "avatar/input/TouchMove.h"

#include "avatar/input/InputWindow.h"
#include "core/util/Spatial.h"
#include "engine/base/Format.h"
#include "engine/gui/Gui.h"

static constexpr float LOOSE_TAP_DISTANCE = 20; ///< pixels

TouchMove::TouchMove() : TouchBaseControl(LOOSE_TAP_DISTANCE) {}

void TouchMove::OnMoved(const Touch& touch)
{
    const glm::vec2 push = touch.Position - Finger.StartPos;
    Delta = push / Boundary.Size();
    Finger.LastPos = touch.Position;
    // Past the radius the middle moves by the excess: in a zone 500 pixels high the radius is 110,
    // so a push of 150 shifts it by 40.
    Finger.StartPos += push - Spatial::ClampLength(push, OUTER_RADIUS * Boundary.Size().y);
}

void TouchMove::Draw() const
{
    const auto zone = InputWindow::Open(Boundary);
    Gui::Label(Format("Move: {0}, m: {1}", InputWindow::ToText(Delta), glm::length(Delta)));
}
