#pragma once

#include "engine/gui/GuiPart.h"

#include <span>
#include <vector>

/// Uses the GUI without a screen, as a user who goes by what is written on it. The calls of the next frame learn of it.
/// Where a text shows more than once, the first one after another text is meant. What isn't there is an error.
class GuiRecorder
{
public:
    /// All parts that showed in the last frame, in the order of the calls, and those of their texts that aren't empty.
    static std::span<const GuiPart> Parts();
    static std::vector<std::string> Texts();

    /// The part that shows a text: its colour, its place, whether it can be used.
    static const GuiPart& Find(std::string_view text, std::string_view after = {});

    /// Presses a button or picks from a grid.
    static void Press(std::string_view button, std::string_view after = {});

    /// Changes the first text field or slider after a text.
    static void Type(std::string_view after, std::string text);
    static void Slide(std::string_view after, float value);
};
