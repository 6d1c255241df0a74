#pragma once

#include "engine/render/Colour.h"
#include "engine/render/FrameBuffer.h"
#include "engine/render/Picture.h"

struct SDL_Window;

/// The window that shows the frames, and the frame that is being drawn.
class Display
{
public:
    /// Opens a window of this size in pixels; off screen, frames are drawn without one.
    Display(const std::string& title, bool isOffscreen, glm::ivec2 size = {1280, 720});

    ~Display();
    Display(const Display&) = delete;
    Display& operator=(const Display&) = delete;

    /// Begins a frame, filled with one colour.
    void BeginFrame(const Colour& colour);

    /// Shows the frame in the window.
    void Present();

    /// Gives the last frame.
    Picture TakePicture() const;

    /// The same of whichever display is there; without one, a picture without pixels.
    static Picture Capture();

    /// What the frames of the display that is there are drawn on; it has all pixels of the window.
    static const FrameBuffer& Frame();

    /// Whether the user has closed the window.
    bool IsClosed() const;

    /// Tells the present display from earlier ones, whose textures and buffers are gone; 0 when there is none. One that
    /// the system took the graphics from, as phones do with games that rest, counts as another from then on.
    static int Number();

private:
    Display() = default;

    /// Brings the size of the screen up to date.
    void FitScreen() const;

    /// Applies what Graphics asks for.
    void FollowGraphics();

    SDL_Window* m_Window = nullptr;
    FrameBuffer m_Frame; // frames have buffers of their own: the window's is undefined once it has been shown
    bool m_IsClosed = false;
};
