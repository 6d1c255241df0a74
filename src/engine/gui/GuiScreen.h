#pragma once

#include "engine/input/Touch.h"
#include "engine/render/DrawListDevice.h"

/// Shows what the GUI calls ask for, and lets the fingers use it:
///
///     GuiScreen gui;
///     Frame::Add(FrameStep::Present, [&] { gui.Draw(); });
class GuiScreen
{
public:
    /// Draws the parts that this frame's calls have asked for.
    void Draw();

    /// Whether a finger came down on a window or a control, so that its touch is nobody else's. Tells so from the
    /// touch's beginning on, for those who ask about all touches in every frame.
    static bool Owns(const Touch& touch);

    /// How many pixels of the screen a unit of the GUI is long.
    static float PixelsPerUnit();

    /// Makes the library ready for a GUI call; the first one of a frame lets it read the touches.
    static void Begin();

    /// Let the library's last item take touches, or its present window if that has a title or can be scrolled.
    static void AddTouchableItem();
    static void AddTouchableWindow();

private:
    /// Ends the library's frame, if one has begun.
    static void End();

    DrawListDevice m_Device;
};
