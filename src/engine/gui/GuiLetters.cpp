#include "engine/gui/GuiLetters.h"

#include "engine/base/Utf.h"
#include "engine/render/Font.h"
#include "engine/render/Texture.h"

#include <imgui.h>
#include <set>

/// The fonts and the heights of their lines, in units of the GUI. The first one is the usual one, the last monospaced.
static constexpr std::pair<std::string_view, float> FONTS[] = {{"Text", 14}, {"Mono", 11.5f}};
static constexpr ImWchar ONLY_SPACE[] = {' ', ' ', 0};

/// A glyph with its number in the library's list.
using Glyph = std::pair<int, GlyphPicture>;

static std::set<ImWchar> s_Characters;
static bool s_HasNew = true;
static std::unique_ptr<Texture> s_Texture;

void GuiLetters::Add(std::string_view text)
{
    while (!text.empty())
        if (const char32_t character = TakeCharacter(text); character >= ' ' && character <= IM_UNICODE_CODEPOINT_MAX)
            s_HasNew |= s_Characters.insert(static_cast<ImWchar>(character)).second;
}

/// Has the library make room for the characters in one of the game's fonts, with lines of so many pixels.
static void AddFont(const Font& font, float height, std::vector<Glyph>& glyphs)
{
    auto& atlas = *ImGui::GetIO().Fonts;
    ImFontConfig config;
    config.SizePixels = height;
    config.GlyphRanges = ONLY_SPACE; // the library insists on letters of its own
    ImFont* const letters = atlas.AddFontDefault(&config);
    const float em = height / font.LineHeight;
    for (const ImWchar character : s_Characters)
    {
        const FontFace* const face = font.Find(character);
        if (!face)
            return;
        const int index = face->Find(character);
        auto picture = face->Draw(index, em, 0);
        const ImVec2 corner(picture.Offset.x, std::round(em * font.Ascent) + picture.Offset.y);
        const auto size = picture.Size + 1; // which keeps it apart from the next one
        const int number = atlas.AddCustomRectFontGlyph(letters, character, size.x, size.y,
                                                        std::round(em * face->Advance(index)), corner);
        glyphs.emplace_back(number, std::move(picture));
    }
}

void GuiLetters::Update(float pixelsPerUnit)
{
    auto& io = ImGui::GetIO();
    const float scale = 1 / pixelsPerUnit;
    if (std::exchange(io.FontGlobalScale, scale) == scale && !s_HasNew)
        return;

    for (ImWchar character = ' '; character <= '~'; ++character)
        s_Characters.insert(character);
    s_HasNew = false;
    io.Fonts->Clear();
    std::vector<Glyph> glyphs;
    for (const auto& [name, height] : FONTS)
        if (const auto font = Resources::Load<Font>(name))
            AddFont(*font, std::round(height * pixelsPerUnit), glyphs);

    uint8_t* pixels = nullptr;
    glm::ivec2 size;
    io.Fonts->GetTexDataAsAlpha8(&pixels, &size.x, &size.y);
    for (const auto& [number, picture] : glyphs)
    {
        const auto& place = *io.Fonts->GetCustomRectByIndex(number);
        for (int row = 0; row < picture.Size.y; ++row)
            std::copy_n(&picture.Coverage[row * picture.Size.x], picture.Size.x,
                        &pixels[(place.Y + row) * size.x + place.X]);
    }
    io.Fonts->GetTexDataAsRGBA32(&pixels, &size.x, &size.y);
    s_Texture = std::make_unique<Texture>(Picture{size.x, size.y, {pixels, pixels + 4l * size.x * size.y}});
    io.Fonts->SetTexID(s_Texture.get());
}
