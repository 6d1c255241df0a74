/*
 * Loads font files, checks them and gives measures and pictures of their glyphs through
 * stb_truetype. Load keeps one face for each path and pads the bytes; the constructor checks the
 * sums of all tables before the library sees them. The library works in the font's units, which
 * m_Scale turns into ems.
 */
#include "engine/render/FontFace.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/ReadFile.h"

#include <map>
#include <stb_truetype.h>

static constexpr std::size_t HEADER_SIZE = 12;
// An entry holds the table's name, its sum, its start and its length, four bytes each.
static constexpr std::size_t ENTRY_SIZE = 16;
static constexpr std::size_t ADJUSTMENT = 8; ///< a number in the table `head` that isn't part of its sum

static uint32_t ReadWord(const std::string& file, std::size_t position)
{
    const auto* bytes = reinterpret_cast<const uint8_t*>(file.data()) + position;
    return uint32_t{bytes[0]} << 24 | bytes[1] << 16 | bytes[2] << 8 | bytes[3];
}

/// Whether a table, named by its entry in the file's list, is there and as it was written.
static bool IsSound(const std::string& file, std::size_t entry)
{
    const bool isHead = file.compare(entry, 4, "head") == 0;
    const std::size_t start = ReadWord(file, entry + 8);
    const std::size_t end = start + ReadWord(file, entry + 12);
    // The extra length for `head` keeps the adjustment, at bytes 8 to 11, within the table.
    if (end > file.size() || start % 4 != 0 || (isHead && end < start + HEADER_SIZE))
        return false;

    // The loop below adds the adjustment like any other word; starting from its negative cancels
    // it, as unsigned sums wrap around.
    uint32_t sum = isHead ? -ReadWord(file, start + ADJUSTMENT) : 0;
    // The last word may reach past the table's end: one of 6 bytes at 20 is read up to byte 27.
    // The padding in Load and the aligned start keep that within the file.
    for (auto position = start; position < end; position += 4)
        sum += ReadWord(file, position);
    return sum == ReadWord(file, entry + 4);
}

/// The library trusts what a file says, so a damaged one must never reach it.
static bool IsSound(const std::string& file)
{
    // The number of tables is the upper half of the word at 4.
    const std::size_t count = file.size() < HEADER_SIZE ? 0 : ReadWord(file, 4) >> 16;
    if (count == 0 || HEADER_SIZE + count * ENTRY_SIZE > file.size())
        return false;
    for (std::size_t i = 0; i < count; ++i)
        if (!IsSound(file, HEADER_SIZE + i * ENTRY_SIZE))
            return false;
    return true;
}

const FontFace* FontFace::Load(const std::filesystem::path& file)
{
    static std::map<std::filesystem::path, std::unique_ptr<const FontFace>> s_Loaded;
    // The entry is null until the font is made, so a file that failed stays null and isn't tried
    // again.
    const auto [place, isNew] = s_Loaded.try_emplace(file);
    if (!isNew)
        return place->second.get();
    try
    {
        auto bytes = ReadFile(file);
        bytes.resize((bytes.size() + 3) / 4 * 4); // the sums in it go by whole words
        // The map already holds this entry and never loses one, so the numbers start at 1 and
        // don't repeat.
        place->second.reset(new FontFace(std::move(bytes), s_Loaded.size()));
    }
    catch (const ParseError& error)
    {
        Log::Error(file.string() + ": " + error.what());
    }
    return place->second.get();
}

FontFace::FontFace(std::string file, uint64_t number)
    : Number(number)
    , m_File(std::move(file))
    , m_Info(new stbtt_fontinfo, [](stbtt_fontinfo* info) { delete info; })
{
    // The library keeps pointing into m_File, which therefore has to stay unchanged for as long as
    // m_Info is used.
    if (!IsSound(m_File) || !stbtt_InitFont(m_Info.get(), reinterpret_cast<const uint8_t*>(m_File.data()), 0))
        throw ParseError("The font is missing or damaged");
    m_Scale = stbtt_ScaleForMappingEmToPixels(m_Info.get(), 1);
    int ascent, descent, gap;
    stbtt_GetFontVMetrics(m_Info.get(), &ascent, &descent, &gap);
    Ascent = m_Scale * ascent;
    // The library gives the descent as a negative number below the base line.
    Descent = m_Scale * -descent;
}

int FontFace::Find(char32_t character) const
{
    return stbtt_FindGlyphIndex(m_Info.get(), static_cast<int>(character));
}

float FontFace::Advance(int glyph) const
{
    int advance, bearing;
    stbtt_GetGlyphHMetrics(m_Info.get(), glyph, &advance, &bearing);
    return m_Scale * advance;
}

float FontFace::Kerning(int left, int right) const
{
    return m_Scale * stbtt_GetGlyphKernAdvance(m_Info.get(), left, right);
}

GlyphPicture FontFace::Draw(int glyph, float pixels, float shift) const
{
    GlyphPicture picture;
    const float scale = m_Scale * pixels;
    // These names refer to the picture's own members, so the calls below fill it directly.
    auto& [size, offset, coverage] = picture;
    glm::ivec2 end;
    stbtt_GetGlyphBitmapBoxSubpixel(m_Info.get(), glyph, scale, scale, shift, 0, &offset.x, &offset.y, &end.x, &end.y);
    size = end - offset;
    coverage.resize(static_cast<std::size_t>(size.x) * size.y);
    // A glyph without an outline, such as a space, has no pixels to draw.
    if (!coverage.empty())
        stbtt_MakeGlyphBitmapSubpixel(m_Info.get(), coverage.data(), size.x, size.y, size.x, scale, scale, shift, 0,
                                      glyph);
    return picture;
}
