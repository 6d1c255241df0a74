#pragma once

#include "engine/render/Area.h"

#include <string>

class GuiScope;
class InputManager;

/// Shows a developer what becomes of fingers, sticks and mouse.
class InputWindow
{
public:
    /// Draws the window of the input manager, and the areas that it ignores.
    static void Draw(InputManager& input);

    /// Opens a box along the left edge of the screen, or over an area given in pixels from the upper left corner.
    static GuiScope Open();
    static GuiScope Open(const Area& area);

    /// Writes two numbers.
    static std::string ToText(glm::vec2 pair);
};
