#pragma once

#include "engine/gui/GuiControls.h"

/// Puts arranged parts on the screen. Each area is a window of Dear ImGui, each control an item in it.
class GuiPainter
{
public:
    /// Draws all parts, the first of which is the screen.
    void Draw(std::span<const GuiPart> parts, float pixelsPerUnit, Painter& painter);

    GuiControls Controls{m_Brush};
    float Drag = 0;              ///< how many pixels a finger pulls the content of an area down
    std::vector<Area> Touchable; ///< what takes touches, in pixels of the screen

private:
    void DrawInside(const GuiPart& part);
    void Draw(const GuiPart& part);
    void DrawArea(const GuiPart& area, const Area& place);
    void DrawFrame(const GuiPart& part, const Area& place) const;
    void Scroll(const GuiPart& area);
    void AddTouchable(const Area& place);

    std::span<const GuiPart> m_Parts;
    GuiBrush m_Brush;
    uint32_t m_Held = 0; ///< the area whose content a finger can drag
};
