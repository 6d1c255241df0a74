#pragma once

#include "engine/input/Touch.h"
#include "engine/scene/Component.h"

/// Takes the fingers that come down on the widgets on and below its object, unless a target nearer to them does.
/// All targets on one object take them together. Every press has its release, also when the object was hidden
/// meanwhile.
class TouchTarget : public Component
{
public:
    DESCRIBE_AFTER(Component, TouchTarget)

protected:
    /// When a finger comes down, and when it leaves the screen or goes over to another target.
    virtual void OnPress(const Touch&) {}
    virtual void OnRelease(const Touch&) {}

    /// When the finger slides off the object and back. Lifted elsewhere, it is no click.
    virtual void OnSlide(bool) {}

    /// When the finger has left the screen after a tap, following the release.
    virtual void OnClick(const Touch&) {}

    /// When the finger moves, once it has gone farther than a tap may; the first time by all of that.
    virtual void OnDrag(const Touch&) {}

    /// Whether it takes a finger that begins to move this way, also from a target below, and then without a click.
    virtual bool TakesDrag(glm::vec2) const { return false; }

private:
    friend class FingerPress;
};
