/*
 * Gathers the characters of all texts and draws them from the game's fonts into the atlas of Dear
 * ImGui, whose pixels become the texture. Prepare has it rebuilt only when the scale or the set of
 * characters changes. It must run between the library's frames, since the atlas is locked within
 * one.
 */
#include "engine/gui/GuiFonts.h"

#include "engine/base/Utf.h"
#include "engine/gui/GuiText.h"
#include "engine/render/Font.h"

#include <glm/common.hpp>
#include <imgui.h>

static constexpr std::pair<const char*, float> FONTS[] = {{"Text", 1}, {"Mono", 0.82f}}; ///< and their sizes
static constexpr char32_t LAST_CHARACTER = 0xFFFF;                                       ///< that the library knows

GuiFonts::GuiFonts()
{
    for (char32_t character = ' '; character <= '~'; ++character)
        m_Characters.insert(character);
}

void GuiFonts::Prepare(std::span<const GuiPart> parts, float pixelsPerUnit)
{
    const std::size_t known = m_Characters.size();
    for (const GuiPart& part : parts)
        for (std::string_view text = part.Text; !text.empty();)
            if (const char32_t character = TakeCharacter(text); character > '~' && character <= LAST_CHARACTER)
                m_Characters.insert(character);
    // The set only grows, so its size is enough to show whether a character is new.
    if (m_PixelsPerUnit == pixelsPerUnit && m_Characters.size() == known)
        return;
    m_PixelsPerUnit = pixelsPerUnit;
    Build(std::round(GuiText::LINE * pixelsPerUnit));
}

void GuiFonts::Build(float lineHeight)
{
    // Dear ImGui draws no letters itself: it gets those of the game's fonts as pictures. It needs a font of its own to
    // add them to, which has just a space.
    static constexpr ImWchar SPACE[] = {' ', ' ', 0};
    ImFontConfig base;
    base.SizePixels = lineHeight;
    base.GlyphRanges = SPACE;
    ImFontAtlas& atlas = *ImGui::GetIO().Fonts;
    atlas.Clear();

    std::vector<std::pair<int, GlyphPicture>> glyphs;
    for (const auto& [name, scale] : FONTS)
    {
        // Added before the game's font is looked for, so that the others keep their index in the
        // atlas if one is missing.
        ImFont* letters = atlas.AddFontDefault(&base);
        const auto font = Resources::Load<Font>(name);
        if (!font)
            continue;
        const float em = scale * lineHeight / font->LineHeight;
        // Smaller letters stand in the middle of the line: at a height of 50, a scale of 0.82
        // takes 41 and leaves 4.5 above.
        const float baseLine = std::round((lineHeight - em * font->LineHeight) / 2 + em * font->Ascent);
        for (const char32_t character : m_Characters)
        {
            const FontFace* face = font->Find(character);
            if (!face)
                continue;
            const int glyph = face->Find(character);
            GlyphPicture picture = face->Draw(glyph, em, 0);
            // A character without ink can have an empty picture, but the library refuses a size of
            // 0.
            const glm::ivec2 size = glm::max(picture.Size, 1);
            const ImVec2 offset(picture.Offset.x, baseLine + picture.Offset.y);
            const float advance = std::round(em * face->Advance(glyph));
            glyphs.emplace_back(atlas.AddCustomRectFontGlyph(letters, character, size.x, size.y, advance, offset),
                                std::move(picture));
        }
    }

    unsigned char* pixels = nullptr;
    glm::ivec2 size;
    // This packs the atlas, and only then do the glyphs have places to be copied to. The later
    // call makes its colours from these pixels, so it has to follow the copying.
    atlas.GetTexDataAsAlpha8(&pixels, &size.x, &size.y);
    for (const auto& [id, picture] : glyphs)
    {
        const ImFontAtlasCustomRect& place = *atlas.GetCustomRectByIndex(id);
        for (int y = 0; y < picture.Size.y; ++y)
            std::copy_n(&picture.Coverage[y * picture.Size.x], picture.Size.x,
                        &pixels[(place.Y + y) * size.x + place.X]);
    }
    atlas.GetTexDataAsRGBA32(&pixels, &size.x, &size.y);
    m_Picture = std::make_unique<Texture>(Picture{size.x, size.y, {pixels, pixels + 4 * size.x * size.y}});
    // The atlas holds a bare pointer, so it needs the new one whenever the picture is replaced.
    atlas.SetTexID(const_cast<Texture*>(m_Picture.get()));
}
