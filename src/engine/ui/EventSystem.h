#pragma once

#include "engine/base/Ref.h"

#include <glm/vec2.hpp>

class Selectable;
class TouchTarget;
struct Touch;

/// Brings fingers and gamepads to the widgets: a finger to the uppermost one under it, a gamepad to the selected one.
class EventSystem
{
public:
    /// Does a frame's work, in its step for widgets.
    static void Run();

    /// Tells of a finger that comes down whether it is meant for others than the widgets; none is unless this is set.
    static inline bool (*IsTaken)(const Touch& touch) = nullptr;

    /// Whether lifting a finger would click a target now.
    static bool IsPressed(const TouchTarget& target);

    /// Whether gamepads reach the controls.
    static inline bool SendsNavigation = true;

    /// The control that a gamepad begins with, unless it can't be reached.
    static inline Ref<Selectable> FirstSelected;

    /// The control that a gamepad acts on: the last one that it went to, that was touched or that was selected here.
    static Ref<Selectable> Selected();
    static void Select(const Ref<Selectable>& control);

    /// Whether the selected control stands out, which it does while a gamepad is used.
    static bool ShowsSelection();

private:
    static void FollowFinger(const Touch& touch);

    /// Does what the gamepad asks for.
    static void Navigate();

    /// Goes from a control to the next one, or to the first one from none.
    static void Step(const Ref<Selectable>& from, glm::ivec2 step);
    static Ref<Selectable> FindFirst();
    static void ShowSelection(bool isShown);
};
