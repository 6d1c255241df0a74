#include "engine/Engine.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/device/Browser.h"
#include "engine/device/Device.h"
#include "engine/device/PictureDialog.h"
#include "engine/http/Http.h"
#include "engine/physics/Physics.h"
#include "engine/render/Graphics.h"
#include "engine/render/PictureLoader.h"
#include "engine/render/Screen.h"
#include "engine/scene/Frame.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/world/Camera.h"

#include <thread>

static bool s_IsRunning = false;

static void SaveStores()
{
    Device::Current().Storage.Save();
    Device::Current().Credentials.Save();
}

/// Leaves at once when a library ends the program within a frame, as that of the window system does when the system
/// goes away: an orderly end would wait for threads that nobody stops.
static void LeaveFrame()
{
    if (!s_IsRunning)
        return;
    SaveStores();
    std::_Exit(EXIT_FAILURE);
}

/// Lets the game ask for a picture, if the desktop has a dialog for that.
static void OfferPictureDialog()
{
    const auto dialog = std::make_shared<PictureDialog>();
    if (!dialog->IsAvailable())
        return;
    auto& pictures = Device::Current().Pictures;
    pictures.ChoosePicture.Perform = [dialog](const auto&) { dialog->Open(); };
    Frame::Add(FrameStep::Results, [dialog, &pictures] { dialog->Deliver(pictures.OnPictureChosen); });
}

Engine::Engine(const std::string& title, bool isOffscreen)
    : m_Background(Colour::Parse("background").value_or(Colour()))
    , m_Display(title, isOffscreen)
{
    if (!isOffscreen)
    {
        m_Sound.emplace();
        Device::Current().OpenAddress.Perform = OpenInBrowser;
        OfferPictureDialog();
    }
    EventSystem::IsTaken = GuiScreen::Owns;

    Frame::Add(FrameStep::Input, [this] { m_Input.Read(); });
    Frame::Add(FrameStep::Results, [] { Http::DeliverResults(); });
    Frame::Add(FrameStep::Physics, Physics::Step);
    Frame::Add(FrameStep::Widgets, EventSystem::Run);
    Frame::Add(FrameStep::Animate, Animator::StepAll);
    Frame::Add(FrameStep::Draw, [this] { Draw(); });
    Frame::Add(FrameStep::Present, [this] { Present(); });
}

void Engine::Run(double seconds)
{
    SaveStores(); // what this calls on has to be made first, to be there still when the program leaves a frame
    s_IsRunning = std::atexit(LeaveFrame) == 0;
    const auto token = Frame::OnPause.Add([](bool) { SaveStores(); }); // a phone may never come back from it
    PictureLoader pictures;
    const double start = Clock::Seconds();
    double now = start;
    double last = start;
    double next = start;
    do
    {
        Frame::Run(now - last);
        pictures.Deliver();
        next = std::max(next + 1.0 / Graphics::FrameRate, Clock::Seconds()); // lost time isn't made up for
        std::this_thread::sleep_for(std::chrono::duration<double>(next - Clock::Seconds()));
        last = std::exchange(now, Clock::Seconds());
    } while (!m_Display.IsClosed() && now - start < seconds);
    s_IsRunning = false;
    Frame::Quit();
    Frame::OnPause.Remove(token);
    SaveStores();
}

void Engine::Draw()
{
    if (!IsDrawing || Screen::IsHidden)
        return;
    m_Display.BeginFrame(m_Background);
    if (!Canvas::HidesWorld())
        Guard(nullptr, [this] { Camera::DrawAll(m_Background); });
    m_Painter.Begin(Screen::Size, Screen::NativeSize);
    Canvas::DrawAll(m_Painter);
    m_Painter.End();
}

void Engine::Present()
{
    if (Screen::IsHidden)
        return;
    m_Gui.Draw();
    if (IsDrawing)
        m_Display.Present();
    if (m_Sound)
        m_Sound->Follow();
}
