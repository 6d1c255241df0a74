#pragma once

#include "engine/input/Touch.h"

#include <memory>

class Painter;

/// Shows what the GUI calls ask for, and lets the fingers use it:
///
///     GuiScreen gui;
///     Frame::Add(FrameStep::Present, [&] { gui.Draw(painter); });
class GuiScreen
{
public:
    GuiScreen();
    ~GuiScreen();
    GuiScreen(const GuiScreen&) = delete;
    GuiScreen& operator=(const GuiScreen&) = delete;

    /// Draws the parts that this frame's calls have asked for.
    void Draw(Painter& painter);

    /// Whether a finger came down on a window or a control, so that its touch is nobody else's. Tells so from the
    /// touch's beginning on, for those who ask about all touches in every frame.
    static bool Owns(const Touch& touch);

private:
    struct State;

    void ReadTouches();

    const std::unique_ptr<State> m_State;
};
