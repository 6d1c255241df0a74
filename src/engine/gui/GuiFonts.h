#pragma once

#include "engine/gui/GuiPart.h"

#include <set>
#include <span>

/// The letters of the GUI, in one picture that is made anew when a text needs more of them.
class GuiFonts
{
public:
    GuiFonts();

    /// Makes the letters of all texts ready, in this size.
    void Prepare(std::span<const GuiPart> parts, float pixelsPerUnit);

private:
    void Build(float lineHeight);

    std::set<char32_t> m_Characters;
    std::unique_ptr<const Texture> m_Picture;
    float m_PixelsPerUnit = 0;
};
