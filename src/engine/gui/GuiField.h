#pragma once

#include <string>

/// A text on the screen that the keyboard edits after a tap.
class GuiField
{
public:
    /// Shows the text as an item of the library, so wide or as wide as there is room. Long ones have several lines.
    static void Edit(std::string& text, bool isMultiline, float width);

    /// Ends the typing at the next touch, or once the text isn't shown any more.
    static void EndFrame();
};
