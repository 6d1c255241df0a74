#pragma once

#include "engine/base/Event.h"
#include "engine/ui/TouchTarget.h"

/// Tells scene data what fingers do on its object.
class TouchArea : public TouchTarget
{
public:
    Event<> Pressed;
    Event<> Released;
    Event<> Clicked;
    Event<glm::vec2> Dragged; ///< by so many pixels

    DESCRIBE_AFTER(TouchTarget, TouchArea, Pressed, Released, Clicked, Dragged)

private:
    void OnPress(const Touch&) override { Pressed(); }
    void OnRelease(const Touch&) override { Released(); }
    void OnClick(const Touch&) override { Clicked(); }
    void OnDrag(const Touch& touch) override { Dragged(touch.Delta); }
    bool TakesDrag(glm::vec2) const override { return !Dragged.IsEmpty(); }
};
