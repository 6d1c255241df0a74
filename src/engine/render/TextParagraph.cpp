/*
 * Measures the characters of a paragraph once, groups them into pieces that must not be broken,
 * and deals these out line by line. The glyphs lie in the order of display, but the pieces in that
 * of reading, since lines are filled as they are read; Set turns the pieces of each line back for
 * display. TakeLine can be called until IsFinished, whereas TakeRest uses up the paragraph and may
 * add an ellipsis to the glyphs.
 */
#include "engine/render/TextParagraph.h"

#include "engine/base/Arabic.h"
#include "engine/base/Utf.h"

static constexpr char32_t ELLIPSIS = 0x2026;
static constexpr float MISSING_ADVANCE = 0.5f; ///< in ems, of characters when there is no font at all

// Chinese lines may end anywhere, except that these marks don't begin one, and those don't end one.
static constexpr std::u32string_view NEVER_FIRST = U",.!?:;)]}%…”’、。》」』】〕！），．：；？］｝～";
static constexpr std::u32string_view NEVER_LAST = U"([{“‘《「『【〔（［｛";

static bool IsGap(char32_t character)
{
    return character == ' ' || character == '\t' || character == 0x3000;
}

static bool IsChinese(char32_t character)
{
    // The first range also holds Japanese kana and Korean syllables, which therefore break in the
    // same way.
    return (character >= 0x2E80 && character <= 0xD7FF) || (character >= 0xF900 && character <= 0xFAFF) ||
           (character >= 0xFF00 && character <= 0xFF60) || character >= 0x20000;
}

static bool MayBreak(char32_t before, char32_t after)
{
    // A run of gaps stays in one piece, with a break only at its two ends.
    if (IsGap(before) || IsGap(after))
        return IsGap(before) != IsGap(after);
    return (IsChinese(before) || IsChinese(after)) && NEVER_FIRST.find(after) == NEVER_FIRST.npos &&
           NEVER_LAST.find(before) == NEVER_LAST.npos;
}

/// Whether a character only tells how others are shown: joiners, signs of direction, variants and control characters.
static bool IsInvisible(char32_t character)
{
    return character < ' ' || (character >= 0x7F && character < 0xA0) || character == 0xAD ||
           (character >= 0x200B && character <= 0x200F) || (character >= 0x2028 && character <= 0x202E) ||
           (character >= 0x2060 && character <= 0x206F) || (character >= 0xFE00 && character <= 0xFE0F) ||
           character == 0xFEFF;
}

TextParagraph::TextParagraph(std::span<const Letter> letters, const Font& font, float size, float width)
    : m_Font(font)
    , m_Size(size)
    , m_Width(width)
{
    std::u32string text;
    for (const auto& letter : letters)
        text += letter.Character;
    m_IsRightToLeft = IsRightToLeft(text);
    const auto places = IsUnshaped(text) ? ShapeArabic(text, m_IsRightToLeft) : std::vector<std::size_t>();

    m_Glyphs.reserve(text.size() + 1); // and an ellipsis
    for (std::size_t i = 0; i < text.size(); ++i)
    {
        auto glyph = Measure(text[i]);
        // Shaping can move letters, so each glyph keeps the place of its own for the colour and
        // the caret.
        glyph.Letter = places.empty() ? i : places[i];
        glyph.Own = letters[glyph.Letter].Own;
        // Kerning changes the space between two glyphs, so it goes to the advance of the one on
        // the left.
        if (i > 0 && glyph.Face && glyph.Face == m_Glyphs.back().Face)
            m_Glyphs.back().Advance += m_Size * glyph.Face->Kerning(m_Glyphs.back().Index, glyph.Index);
        m_Glyphs.push_back(glyph);
    }
    Split(text);
    if (m_IsRightToLeft)
        Turn(m_Pieces);
}

TextParagraph::Glyph TextParagraph::Measure(char32_t character) const
{
    if (character == '\t')
        character = ' ';
    // Gets no face and no advance, but stays in the list so that glyphs and characters keep the
    // same index.
    if (IsInvisible(character))
        return {};
    const auto* face = m_Font.Find(character);
    if (!face)
        return {nullptr, 0, m_Size * MISSING_ADVANCE};
    const int glyph = face->Find(character);
    return {face, glyph, m_Size * face->Advance(glyph)};
}

void TextParagraph::Split(std::u32string_view text)
{
    Piece piece;
    for (std::size_t i = 0; i < text.size(); ++i)
    {
        // A text of two letters, a space and two letters gives the pieces 0 to 2, 2 to 3 and 3 to
        // 5, the end not included.
        if (i > 0 && MayBreak(text[i - 1], text[i]))
            Add(std::exchange(piece, {i}));
        piece.End = i + 1;
        piece.Width += m_Glyphs[i].Advance;
        piece.IsGap = IsGap(text[i]);
        piece.IsLeftToRight |= IsLetter(text[i]) && !IsRightToLeft(text[i]);
    }
    if (!text.empty())
        Add(piece);
}

void TextParagraph::Add(Piece piece)
{
    if (piece.IsGap || piece.Width <= m_Width)
        return m_Pieces.push_back(piece);
    for (auto i = piece.Begin; i < piece.End; ++i) // a word longer than a line breaks anywhere
        m_Pieces.push_back({i, i + 1, m_Glyphs[i].Advance, false, piece.IsLeftToRight});
}

void TextParagraph::Turn(std::vector<Piece>& pieces)
{
    // Words that run left to right have to keep their order among themselves. With b and c such
    // words, A b c D is first reversed to D c b A, then the run to D b c A. Gaps within a run turn
    // with it, those at its ends don't. A second call restores the first order.
    std::ranges::reverse(pieces);
    for (auto begin = pieces.begin(); begin != pieces.end(); ++begin)
    {
        if (!begin->IsLeftToRight)
            continue;
        auto end = begin;
        for (auto next = begin; next != pieces.end() && (next->IsLeftToRight || next->IsGap); ++next)
            if (next->IsLeftToRight)
                end = next;
        std::reverse(begin, end + 1);
        begin = end;
    }
}

TextParagraph::Line TextParagraph::TakeLine()
{
    std::vector<Piece> line;
    float width = 0;
    for (; !IsFinished(); ++m_Next)
    {
        const auto& piece = m_Pieces[m_Next];
        width += piece.Width;
        // In a width of 100, a word of 60, a gap of 10 and a word of 50 make 120: the gap is
        // dropped and the second word begins the next line. The first piece is taken even if it is
        // too wide, or the lines would never come to an end.
        if (width > m_Width && !piece.IsGap && !line.empty())
        {
            if (line.back().IsGap)
                line.pop_back();
            break;
        }
        line.push_back(piece);
    }
    return Set(std::move(line));
}

TextParagraph::Line TextParagraph::TakeRest(bool isMore)
{
    std::vector<Piece> line(m_Pieces.begin() + m_Next, m_Pieces.end());
    m_Next = m_Pieces.size();
    float width = 0;
    for (const auto& piece : line)
        width += piece.Width;
    if (isMore || width > m_Width)
    {
        m_Glyphs.push_back(Measure(ELLIPSIS));
        // There is one glyph for each character, so this is the place after the last letter.
        m_Glyphs.back().Letter = m_Glyphs.size() - 1;
        const float ellipsis = m_Glyphs.back().Advance;
        Shorten(line, width + ellipsis);
        line.push_back({m_Glyphs.size() - 1, m_Glyphs.size(), ellipsis});
    }
    return Set(std::move(line));
}

void TextParagraph::Shorten(std::vector<Piece>& line, float width) const
{
    while (!line.empty() && (width > m_Width || line.back().IsGap))
    {
        auto& last = line.back();
        // The end in the order of reading is the left one in right-to-left pieces. With glyphs of
        // 30, an ellipsis of 20 and a width of 100, four glyphs make 140 and two have to go. Gaps
        // before the ellipsis go as well.
        const bool endsLeft = m_IsRightToLeft && !last.IsLeftToRight;
        const float removed = m_Glyphs[endsLeft ? last.Begin++ : --last.End].Advance;
        width -= removed;
        last.Width -= removed;
        if (last.Begin == last.End)
            line.pop_back();
    }
}

TextParagraph::Line TextParagraph::Set(std::vector<Piece> line) const
{
    if (m_IsRightToLeft)
        Turn(line);
    Line set;
    set.IsRightToLeft = m_IsRightToLeft;
    for (const auto& piece : line)
    {
        set.Glyphs.insert(set.Glyphs.end(), m_Glyphs.begin() + piece.Begin, m_Glyphs.begin() + piece.End);
        set.Width += piece.Width;
    }
    return set;
}
