/*
 * Drives coroutines through the frame loop, each TaskRun being a chain of nested tasks linked by
 * Caller. A step runs until an awaiter notes the kind of wait through Leave; Queue then files the
 * run under a phase or with the run it awaits. ResumeWaiting takes up those that are due, and
 * Finish frees the coroutine and starts or stops its waiters. The lists have no lock, so all this
 * belongs on one thread.
 */
#include "engine/scene/TaskRun.h"

#include "engine/base/Log.h"
#include "engine/scene/Time.h"

#include <algorithm>
#include <array>

static std::array<std::vector<TaskHandle>, 2> s_Waiting;

static std::vector<TaskHandle>& WaitingFor(TaskPhase phase)
{
    return s_Waiting[static_cast<std::size_t>(phase)];
}

std::coroutine_handle<> Task::Return::await_suspend(Coroutine ended) noexcept
{
    const auto& promise = ended.promise();
    if (!promise.Caller)
        promise.Run->Leave(TaskRun::State::Ended);
    // The outermost task, or a run stopped during this step, gives control back to Resume;
    // otherwise the caller goes on at once, in the same frame.
    if (!promise.Caller || promise.Run->IsOver())
        return std::noop_coroutine();
    promise.Run->m_Current = promise.Caller;
    return promise.Caller;
}

Task& Task::operator=(Task&& other) noexcept
{
    std::swap(m_Coroutine, other.m_Coroutine);
    return *this;
}

Task::~Task()
{
    if (m_Coroutine)
        m_Coroutine.destroy();
}

Task::Coroutine Task::await_suspend(Coroutine caller)
{
    auto& promise = m_Coroutine.promise();
    promise.Run = caller.promise().Run;
    promise.Caller = caller;
    promise.Run->m_Current = m_Coroutine;
    return m_Coroutine;
}

void Task::await_resume()
{
    if (m_Coroutine.promise().Error)
        std::rethrow_exception(m_Coroutine.promise().Error);
}

FrameWait Seconds(float seconds)
{
    return {TaskPhase::Update, Time::Now + seconds};
}

void FrameWait::await_suspend(Task::Coroutine waiting)
{
    auto& run = *waiting.promise().Run;
    run.m_Current = waiting;
    run.m_Phase = Phase; // one by one: a copy of the whole, just written in parts, would stall the processor
    run.m_Until = Until;
    run.m_WaitsSince = Time::Frame;
    run.Leave(TaskRun::State::WaitsForFrame);
}

bool TaskWait::await_ready()
{
    // A stopped run is not ready: the waiting one suspends, and Queue then stops it too.
    return !Awaited || Awaited->m_State == TaskRun::State::Ended;
}

void TaskWait::await_suspend(Task::Coroutine waiting)
{
    auto& run = *waiting.promise().Run;
    run.m_Current = waiting;
    run.m_Awaited = std::move(Awaited);
    run.Leave(TaskRun::State::WaitsForTask);
}

TaskRun::TaskRun(Task task, const Referable* owner)
    : m_Task(std::move(task))
    , m_Current(m_Task.m_Coroutine)
    , m_Owner(owner)
{
    // The promise keeps this address, so a run must not be moved afterwards.
    m_Task.m_Coroutine.promise().Run = this;
}

void TaskRun::Start(const TaskHandle& run)
{
    if (run->IsOver())
        return;
    run->Resume();
    Queue(run);
}

void TaskRun::ResumeWaiting(TaskPhase phase)
{
    // Those that wait for the same place again keep theirs in the list; those that begin to wait meanwhile come behind.
    auto& waiting = WaitingFor(phase);
    // Runs that are added during the loop lie behind this count and have their turn in the next
    // pass.
    const auto count = waiting.size();
    std::size_t kept = 0;
    for (std::size_t i = 0; i < count; ++i)
    {
        auto& run = *waiting[i];
        if (run.m_State == State::WaitsForFrame && run.IsDue())
            run.Resume();
        if (run.m_State == State::WaitsForFrame && run.m_Phase == phase)
        {
            // Closes gaps in order: when B of A, B, C ends, C moves to place 1, kept becomes 2,
            // and the erase removes place 2.
            if (kept != i)
                waiting[kept] = std::move(waiting[i]);
            ++kept;
        }
        else
            Queue(waiting[i]);
    }
    waiting.erase(waiting.begin() + kept, waiting.begin() + count);
}

bool TaskRun::IsDue() const
{
    // A NextFrame begun in frame 7 has m_Until 0, yet is not due before frame 8. Seconds(0.5) at
    // time 10 waits until 10.5.
    return m_Phase == TaskPhase::EndOfFrame || (m_WaitsSince != Time::Frame && Time::Now >= m_Until);
}

void TaskRun::Resume()
{
    m_IsRunning = true;
    m_Current.resume();
    m_IsRunning = false;
    if (IsOver())
        Finish();
}

void TaskRun::Leave(State state)
{
    // A run that stopped itself still reaches its next wait, which must not bring it back to life.
    if (m_State != State::Stopped)
        m_State = state;
}

void TaskRun::Queue(const TaskHandle& run)
{
    if (run->m_State == State::WaitsForFrame)
        WaitingFor(run->m_Phase).push_back(run);
    else if (run->m_State == State::WaitsForTask)
        run->m_Awaited->IsOver() ? run->Stop() : run->m_Awaited->m_WaitingRuns.push_back(run);
}

void TaskRun::Finish()
{
    const bool hasEnded = m_State == State::Ended;
    if (hasEnded && m_Task.m_Coroutine.promise().Error)
        Log::Exception(m_Task.m_Coroutine.promise().Error, m_Owner.Get());
    // The assignment swaps, so the temporary destroys the old coroutine with its locals. The error
    // lives in its promise and therefore has to be logged before.
    m_Task = Task({});
    for (const auto& waiting : std::exchange(m_WaitingRuns, {}))
        hasEnded ? Start(waiting) : waiting->Stop();
}

void TaskRun::Stop()
{
    if (IsOver())
        return;
    m_State = State::Stopped;
    // A coroutine must not be destroyed while it executes; for a running one, Resume calls Finish
    // after the step.
    if (!m_IsRunning)
        Finish();
}

void TaskRun::StopAll()
{
    // Runs that wait for a task are in neither list; Finish reaches them through the run they wait
    // for.
    for (auto& waiting : s_Waiting)
        for (const auto& run : std::exchange(waiting, {}))
            run->Stop();
}
