/*
 * Reads an anchor from words, each of which sets both fractions of one axis. An axis that no word
 * names stays in the middle, so an empty text means the same as "centre".
 */
#include "engine/ui/Anchor.h"

#include <utility>

/// What a word says of one direction, x or y.
struct AnchorWord
{
    std::string_view Name;
    int Axis;
    float Min;
    float Max;
};

static constexpr AnchorWord WORDS[] = {{"left", 0, 0, 0}, {"right", 0, 1, 1},  {"wide", 0, 0, 1},
                                       {"top", 1, 1, 1},  {"bottom", 1, 0, 0}, {"tall", 1, 0, 1}};

bool TextForm<Anchor>::Read(std::string_view text, Anchor& anchor)
{
    if (text == "fill")
        text = "wide tall";
    anchor = {{0.5, 0.5}, {0.5, 0.5}};
    if (text == "centre")
        return true;

    // "left top" gives {0, 1} for both Min and Max. "left right" fails, as both words set x. After
    // a failure the anchor may already be changed in part.
    for (bool isSet[2]{}; !text.empty();)
    {
        const auto length = std::min(text.find(' '), text.size());
        const auto word = std::ranges::find(WORDS, text.substr(0, length), &AnchorWord::Name);
        if (word == std::end(WORDS) || std::exchange(isSet[word->Axis], true))
            return false;
        anchor.Min[word->Axis] = word->Min;
        anchor.Max[word->Axis] = word->Max;
        // Takes one space along with the word; a second one in a row would leave an empty word,
        // which matches nothing.
        text.remove_prefix(std::min(length + 1, text.size()));
    }
    return true;
}
