#pragma once

#include "engine/base/Ref.h"

#include <glm/vec2.hpp>

class Button;
class Selectable;

/// Finds the controls that a gamepad reaches: those that can be used and that a finger could press, if need be after
/// scrolling.
class Navigation
{
public:
    static bool Reaches(const Ref<Selectable>& control);

    /// The first control in the order of the hierarchy.
    static Ref<Selectable> First();

    /// The nearest control to the right of another one for a step of (1, 0), above it for (0, 1).
    static Ref<Selectable> Next(const Selectable& from, glm::ivec2 step);

    /// The button that going back presses.
    static Ref<Button> Back();
};
