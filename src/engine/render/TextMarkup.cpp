/*
 * Turns UTF-8 into characters that each carry the colour of the innermost tag around them, and can
 * break the tags of a text beforehand. A tag is taken off the front only when it is whole;
 * otherwise the text is left untouched and read as characters.
 */
#include "engine/render/TextMarkup.h"

#include "engine/base/Utf.h"

static constexpr std::string_view OPENING = "<color=";
static constexpr std::string_view CLOSING = "</color>";
static constexpr std::string_view NO_WIDTH = "\u200C"; ///< breaks a tag, and isn't seen

/// Takes a tag off the text; false when none stands there.
static bool TakeTag(std::string_view& text, std::vector<Colour>& colours)
{
    if (text.starts_with(CLOSING) && !colours.empty())
    {
        colours.pop_back();
        text.remove_prefix(CLOSING.size());
        return true;
    }
    if (!text.starts_with(OPENING))
        return false;
    // With the colour #FF0000 the bracket stands at 14 and the colour begins at 7; without a
    // bracket this is the size, and the tag is refused.
    const auto end = std::min(text.find('>'), text.size());
    const auto colour = Colour::Parse(text.substr(OPENING.size(), end - OPENING.size()));
    if (!colour || end == text.size())
        return false;
    colours.push_back(*colour);
    text.remove_prefix(end + 1);
    return true;
}

std::vector<Letter> ReadLetters(std::string_view text, bool hasMarkup)
{
    std::vector<Letter> letters;
    letters.reserve(text.size());
    std::vector<Colour> colours; // the innermost one last
    while (!text.empty())
        if (!hasMarkup || !TakeTag(text, colours))
            letters.push_back({TakeCharacter(text), colours.empty() ? std::nullopt : std::optional(colours.back())});
    return letters;
}

std::string EscapeMarkup(std::string_view text)
{
    std::string escaped;
    for (const char letter : text)
    {
        // Looking at bytes is enough, as no longer UTF-8 character contains this one.
        escaped += letter;
        if (letter == '<')
            escaped += NO_WIDTH;
    }
    return escaped;
}
