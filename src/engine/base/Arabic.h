#pragma once

#include <string>
#include <string_view>
#include <vector>

/// Joins the letters of an Arabic text and puts its lines into the order in which they're shown, without vowel marks. A
/// text that already is in that order stays as it is.
std::string ShapeArabic(std::string_view text);

/// The same for one line, whatever its direction; gives the place that each character had before.
std::vector<std::size_t> ShapeArabic(std::u32string& line, bool isRightToLeft);

/// Whether a line holds right-to-left letters in the order of reading.
bool IsUnshaped(std::u32string_view line);

/// Whether a letter is written from right to left.
bool IsRightToLeft(char32_t character);

/// Whether most letters of a line are written from right to left.
bool IsRightToLeft(std::u32string_view line);
