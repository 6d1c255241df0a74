#pragma once

#include <cmath>
#include <optional>

/// A place on the screen or in a part of the GUI: its upper left corner and its size, in units of the GUI.
struct GuiRect
{
    float X = 0;
    float Y = 0;
    float Width = 0;
    float Height = 0;

    bool operator==(const GuiRect&) const = default;
};

/// What is drawn around an area or a label. A window also has a title.
enum class GuiStyle
{
    Plain,
    Box,
    Window
};

/// What a part of the GUI can ask for.
struct GuiOptions
{
    std::optional<GuiRect> At; ///< its place in the part around it, instead of the next free one
    GuiStyle Style = GuiStyle::Plain;
    float MaxWidth = INFINITY;
    float MaxHeight = INFINITY;
};
