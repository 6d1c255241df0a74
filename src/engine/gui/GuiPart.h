#pragma once

#include "engine/render/Colour.h"

/// A place on the screen or in an area of the GUI: its upper left corner and its size, in units of the GUI.
struct GuiRect
{
    float X = 0;
    float Y = 0;
    float Width = 0;
    float Height = 0;

    bool operator==(const GuiRect&) const = default;
};

/// What a part of the GUI can ask for.
struct GuiOptions
{
    std::optional<GuiRect> At; ///< its place in the area around it, instead of the next free one
    float Width = 0;           ///< when negative, what it leaves free to its right
    Colour Tint;
};

/// What a call has put on the screen, and what the user changes by it.
struct GuiPart
{
    std::string Text;
    GuiOptions Options;
    bool IsEnabled = true;
    bool* IsPressed = nullptr;
    std::string* Edited = nullptr;
    float* Value = nullptr;

    /// Hears of every part, so that tests can read and use them without a screen.
    static inline void (*OnShown)(const GuiPart& part) = nullptr;
};
