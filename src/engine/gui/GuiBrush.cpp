#include "engine/gui/GuiBrush.h"

#include <imgui.h>

static constexpr float CORNER = 3;
static constexpr float BORDER = 0.5f;

static ImVec2 ToLibrary(glm::vec2 place)
{
    return {place.x, place.y};
}

/// The colour with the opacity that the library gives to what can't be used.
static ImU32 ToLibrary(const Colour& colour)
{
    return ImGui::GetColorU32(ImVec4(colour.r, colour.g, colour.b, colour.a));
}

void GuiBrush::Fill(const Area& place, const Colour& colour) const
{
    ImGui::GetWindowDrawList()->AddRectFilled(ToLibrary(place.Min), ToLibrary(place.Max), ToLibrary(colour),
                                              CORNER * PixelsPerUnit);
}

void GuiBrush::Outline(const Area& place, const Colour& colour) const
{
    ImGui::GetWindowDrawList()->AddRect(ToLibrary(place.Min), ToLibrary(place.Max), ToLibrary(colour),
                                        CORNER * PixelsPerUnit, 0, std::max(1.0f, Pixels(BORDER)));
}

void GuiBrush::Write(const GuiText& text, glm::vec2 corner, const Colour& colour) const
{
    const float height = Pixels(GuiText::LINE); // the size that the letters were made in
    for (const auto line : text.Lines)
    {
        ImGui::GetWindowDrawList()->AddText(text.Font, height, ToLibrary(corner), ToLibrary(colour), line.data(),
                                            line.data() + line.size());
        corner.y += height;
    }
}

void GuiBrush::WriteCentred(const GuiText& text, const Area& place, const Colour& colour) const
{
    const glm::vec2 size = text.Size * PixelsPerUnit;
    Write(text, place.Centre() - size / 2.0f, colour);
}
