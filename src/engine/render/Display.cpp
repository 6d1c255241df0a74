#include "engine/render/Display.h"

#include "engine/base/Errors.h"
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"

#include <SDL.h>
#include <epoxy/gl.h>

namespace
{

const Display* s_Present = nullptr;
int s_LastNumber = 0;

void Require(bool isDone)
{
    if (!isDone)
        throw Error(std::string("The window can't be opened: ") + SDL_GetError());
}

// A watch, since whoever reads the input takes the events from the queue.
int Watch(void* isClosed, SDL_Event* event)
{
    if (event->type == SDL_QUIT)
        *static_cast<bool*>(isClosed) = true;
    if (event->type == SDL_RENDER_DEVICE_RESET)
        ++s_LastNumber; // so that all who hold something of the graphics library make it anew
    return 0;
}

glm::ivec2 SizeOf(SDL_Window* window)
{
    glm::ivec2 size;
    SDL_GL_GetDrawableSize(window, &size.x, &size.y);
    return size;
}

}

// The delegation makes the object complete, so that the destructor cleans up after a step that fails.
Display::Display(const std::string& title, bool isOffscreen, glm::ivec2 size) : Display()
{
    if (isOffscreen)
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    Require(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0);
    if (!isOffscreen && SDL_GetCurrentVideoDriver() == std::string_view("offscreen"))
        throw Error("There is no screen to open a window on");

    SDL_AddEventWatch(Watch, &m_IsClosed);
    SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    Require(SDL_GL_LoadLibrary(nullptr) == 0); // for good: some drivers leak memory when they are unloaded

    constexpr unsigned FLAGS = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    m_Window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y, FLAGS);
    Require(m_Window);
    Require(SDL_GL_CreateContext(m_Window));
    const std::string_view renderer(reinterpret_cast<const char*>(glGetString(GL_RENDERER)));
    Graphics::HasCard = renderer.find("llvmpipe") == std::string_view::npos; // which draws where there is none
    s_Present = this;
    ++s_LastNumber;
    FitScreen();
    m_Frame.Resize(Screen::NativeSize, 0); // a window that is hidden from the start has a picture all the same
}

Display::~Display()
{
    s_Present = nullptr;
    SDL_GL_DeleteContext(SDL_GL_GetCurrentContext()); // which may have taken the place of the first one
    SDL_DestroyWindow(m_Window);
    SDL_DelEventWatch(Watch, &m_IsClosed);
}

void Display::BeginFrame(const Colour& colour)
{
    FitScreen();
    FollowGraphics();
    m_Frame.Resize(Screen::NativeSize, 0);
    m_Frame.Clear({colour.r, colour.g, colour.b});
    Graphics::DrawCalls = Graphics::Triangles = 0;
}

void Display::Present()
{
    m_Frame.CopyTo(0, SizeOf(m_Window));
    SDL_GL_SwapWindow(m_Window);
}

Picture Display::TakePicture() const
{
    return m_Frame.Read();
}

Picture Display::Capture()
{
    return s_Present ? s_Present->TakePicture() : Picture();
}

const FrameBuffer& Display::Frame()
{
    return s_Present->m_Frame;
}

bool Display::IsClosed() const
{
    SDL_PumpEvents();
    return m_IsClosed;
}

int Display::Number()
{
    return s_Present ? s_LastNumber : 0;
}

void Display::FitScreen() const
{
    Screen::NativeSize = SizeOf(m_Window);
    Screen::Size = Screen::SizeAt(Graphics::Scale);
}

void Display::FollowGraphics()
{
    SDL_GL_SetSwapInterval(Graphics::VSync); // this and the next are free unless they are a change
    Graphics::KeepsScreenAwake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}
