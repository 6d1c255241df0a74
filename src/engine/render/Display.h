#pragma once

#include "engine/render/Colour.h"
#include "engine/render/Picture.h"

#include <glm/vec2.hpp>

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

    /// Whether the user has closed the window.
    bool IsClosed() const;

    /// Tells the present display from earlier ones, whose textures and buffers are gone; 0 when there is none.
    static int Number();

private:
    Display() = default;

    void Resize(glm::ivec2 size);

    SDL_Window* m_Window = nullptr;
    void* m_Context = nullptr;
    unsigned m_Frame = 0;
    unsigned m_Colours = 0;
    unsigned m_Depths = 0;
    glm::ivec2 m_Size{};
    bool m_IsClosed = false;
};
