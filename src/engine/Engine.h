#pragma once

#include "engine/audio/AudioOutput.h"
#include "engine/gui/GuiScreen.h"
#include "engine/input/InputReader.h"
#include "engine/render/Display.h"
#include "engine/render/Painter.h"

#include <cmath>

/// All parts of the engine, which do their work in every frame for as long as it lives.
class Engine
{
public:
    /// Opens a window; off screen there is none, and no sound is heard.
    Engine(const std::string& title, bool isOffscreen);

    /// Runs frames until the user closes the window or the time is over, then ends the game and saves its settings.
    void Run(double seconds = INFINITY);

    /// Whether frames are drawn; all else goes on alike without.
    bool IsDrawing = true;

    /// Gives the last frame that was drawn.
    Picture TakePicture() const { return m_Display.TakePicture(); }

private:
    void Draw();
    void Present();

    const Colour m_Background;
    Display m_Display;
    InputReader m_Input;
    Painter m_Painter;
    GuiScreen m_Gui;
    std::optional<AudioOutput> m_Sound;
};
