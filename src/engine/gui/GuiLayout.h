#pragma once

#include "engine/gui/GuiPart.h"

#include <span>

/// Finds the places of all parts: first the widths, from the screen inwards, then the heights that follow from them.
class GuiLayout
{
public:
    static constexpr float ROW = 24; ///< the height of what a thumb presses
    static constexpr float GAP = 3;
    static constexpr float PADDING = 4; ///< within boxes and windows

    /// Arranges the parts on a screen, which is the first of them.
    static void Arrange(std::span<GuiPart> parts, glm::vec2 screen);

private:
    using Parts = std::vector<GuiPart*>;

    explicit GuiLayout(std::span<GuiPart> parts) : m_Parts(parts) {}

    /// The parts in another one that take the next free place.
    Parts Inside(const GuiPart& part) const;

    void FindWidths(const GuiPart& part) const;
    void FindHeight(GuiPart& part) const;
    void PlaceInside(const GuiPart& part) const;

    std::span<GuiPart> m_Parts;
};
