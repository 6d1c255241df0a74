#include "engine/scene/Frame.h"

#include "engine/base/Log.h"
#include "engine/scene/Callbacks.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/TaskRun.h"
#include "engine/scene/Time.h"

static constexpr float SMOOTHING = 0.2f; ///< how much of a new frame's length the smoothed one takes on

static std::array<std::vector<std::function<void()>>, static_cast<std::size_t>(FrameStep::Present) + 1> s_Work;

void Frame::Add(FrameStep step, std::function<void()> work)
{
    s_Work[static_cast<std::size_t>(step)].push_back(std::move(work));
}

static void Do(FrameStep step)
{
    for (const auto& work : s_Work[static_cast<std::size_t>(step)])
        Guard(nullptr, work);
}

static void AdvanceTime(double seconds)
{
    ++Time::Frame;
    Time::Delta = std::min(static_cast<float>(seconds), Time::LONGEST_FRAME) * Time::Scale;
    Time::SmoothDelta += (Time::Delta - Time::SmoothDelta) * (Time::Frame == 1 ? 1 : SMOOTHING);
    Time::Now += Time::Delta;
}

static void RunPhysics()
{
    static double s_Due = 0;
    for (s_Due += Time::Delta; s_Due >= Time::PHYSICS_STEP; s_Due -= Time::PHYSICS_STEP)
    {
        Callbacks::RunPhysics();
        Do(FrameStep::Physics);
    }
}

void Frame::Run(double seconds)
{
    AdvanceTime(seconds);
    Do(FrameStep::Input);
    Do(FrameStep::Results);
    Log::DeliverWaiting();
    Scenes::RunLoaded();
    Callbacks::RunStart();
    RunPhysics();
    Do(FrameStep::Widgets);
    Callbacks::RunUpdate();
    TaskRun::ResumeWaiting(TaskPhase::Update);
    Do(FrameStep::Animate);
    Callbacks::RunLateUpdate();
    Do(FrameStep::Draw);
    Callbacks::RunGUI();
    Do(FrameStep::Present);
    TaskRun::ResumeWaiting(TaskPhase::EndOfFrame);
    Scenes::FreeEnded();
}

void Frame::Pause(bool isPaused)
{
    Callbacks::RunPause(isPaused);
    OnPause(isPaused);
}

void Frame::Focus(bool hasFocus)
{
    Callbacks::RunFocus(hasFocus);
}

void Frame::Quit()
{
    Callbacks::RunQuit();
    Scenes::EndAll();
    TaskRun::StopAll();
    s_Work = {};
}
