#pragma once

#include "engine/gui/GuiBrush.h"
#include "engine/gui/GuiEditor.h"

/// Draws what the user can use, and tells the next frame's calls when that happens.
class GuiControls
{
public:
    explicit GuiControls(GuiBrush& brush) : m_Brush(brush) {}

    /// Draws a control in its place, which is in pixels.
    void Draw(const GuiPart& control, const Area& place);

    GuiEditor Editor;
    bool IsSliding = false; ///< whether a finger holds a slider

private:
    void DrawButton(const GuiPart& button, const Area& place, bool isPressed) const;
    void DrawField(const GuiPart& field, const Area& place, bool isPressed);
    void DrawSlider(const GuiPart& slider, const Area& place);

    GuiBrush& m_Brush;
};
