#pragma once

#include <filesystem>
#include <glm/vec2.hpp>
#include <memory>
#include <string>
#include <vector>

struct stbtt_fontinfo;

/// How much a glyph covers of each pixel, row by row from the top.
struct GlyphPicture
{
    glm::ivec2 Size{0};
    glm::ivec2 Offset{0}; ///< from the origin on the base line to the upper left pixel, y downwards
    std::vector<uint8_t> Coverage;
};

/// The glyphs of one font file. Lengths are in ems, the size that a font is named by.
class FontFace
{
public:
    /// The font of a file, which stays for good; null when the file is missing or damaged, which the log tells once.
    static const FontFace* Load(const std::filesystem::path& file);

    FontFace(const FontFace&) = delete;
    FontFace& operator=(const FontFace&) = delete;

    /// The glyph of a character; 0, which shows as an empty box, when there is none.
    int Find(char32_t character) const;

    /// How far the next glyph's origin lies to the right.
    float Advance(int glyph) const;

    /// How far two neighbours move apart; mostly they move closer.
    float Kerning(int left, int right) const;

    /// Draws a glyph for this many pixels in an em, its origin moved to the right by a part of a pixel.
    GlyphPicture Draw(int glyph, float pixels, float shift) const;

    const uint64_t Number; ///< tells the fonts apart
    float Ascent = 0;      ///< from the base line to the top of a line
    float Descent = 0;     ///< from the base line to its bottom

private:
    FontFace(std::string file, uint64_t number);

    const std::string m_File;
    const std::unique_ptr<stbtt_fontinfo, void (*)(stbtt_fontinfo*)> m_Info;
    float m_Scale = 0; ///< from the font's units
};
