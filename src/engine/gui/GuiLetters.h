#pragma once

#include <string_view>

/// Gives the library the game's fonts, with the characters that have been needed so far.
class GuiLetters
{
public:
    /// Asks for the characters of a text, which the next frame has.
    static void Add(std::string_view text);

    /// Draws the letters anew if there are further ones, or if a unit of the GUI has other pixels than before.
    static void Update(float pixelsPerUnit);
};
