#pragma once

#include <string>
#include <string_view>

// Texts are UTF-8 inside the program. What is no UTF-8 or UTF-16 reads as the replacement character, U+FFFD.

/// Takes the first character off a text that isn't empty.
char32_t TakeCharacter(std::string_view& text);

/// How many characters a text has.
std::size_t CountCharacters(std::string_view text);

/// Adds a character to the end of a text.
void AppendCharacter(std::string& text, char32_t character);

/// The text in UTF-16.
std::u16string ToUtf16(std::string_view text);

/// The text that a UTF-16 one says.
std::string FromUtf16(std::u16string_view text);

/// Whether all of a text is UTF-8.
bool IsUtf8(std::string_view text);

/// The length of the text in units of UTF-16, which is what players, servers and the wire count.
std::size_t Utf16Length(std::string_view text);

/// The start of the text that has at most so many units of UTF-16 and ends with a whole character.
std::string_view TruncateUtf16(std::string_view text, std::size_t units);

/// The text without the white space at both ends.
std::string_view Trim(std::string_view text);

/// The text with something else wherever a part stood; an empty part stands nowhere.
std::string ReplaceAll(std::string text, std::string_view part, std::string_view replacement);

/// Whether a character is a letter of any script.
bool IsLetter(char32_t character);

/// The lower-case form of a character or text, the same whatever the machine's language.
char32_t ToLower(char32_t character);
std::string ToLower(std::string_view text);

/// The upper-case form of a character or text, the same whatever the machine's language.
char32_t ToUpper(char32_t character);
std::string ToUpper(std::string_view text);
