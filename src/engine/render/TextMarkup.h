#pragma once

#include "engine/render/Colour.h"

#include <vector>

/// A character of a text, and the colour that mark-up gives it.
struct Letter
{
    char32_t Character = 0;
    std::optional<Colour> Own;
};

/// Takes a text apart. With mark-up, `<color=#RRGGBB>` to `</color>` colours a part; broken tags stay as written.
std::vector<Letter> ReadLetters(std::string_view text, bool hasMarkup);

/// A text that shows as written also within mark-up, as a player's name must.
std::string EscapeMarkup(std::string_view text);
