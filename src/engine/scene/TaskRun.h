#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/Task.h"

#include <vector>

/// A started task with all that it awaits: one line of waits in the frame loop.
class TaskRun
{
public:
    /// The log names the owner when the task fails.
    TaskRun(Task task, const Referable* owner);

    /// Runs a task up to its first wait; from there the frame loop goes on with it.
    static void Start(const TaskHandle& run);

    /// Resumes the tasks that wait for this place in the frame, in the order in which they began to wait.
    static void ResumeWaiting(TaskPhase phase);

    /// Ends all tasks.
    static void StopAll();

    /// Ends the task and those that wait for it. From inside it, the running step goes on to its next wait.
    void Stop();

    /// Whether the task has come to its end or was stopped.
    bool IsOver() const { return m_State >= State::Ended; }

private:
    friend Task;
    friend FrameWait;
    friend TaskWait;

    enum class State : uint8_t
    {
        WaitsForFrame,
        WaitsForTask,
        Ended,
        Stopped
    };

    /// Puts a run where it waits.
    static void Queue(const TaskHandle& run);

    bool IsDue() const;
    void Resume();
    void Leave(State state);
    void Finish();

    Task m_Task;
    std::coroutine_handle<> m_Current; ///< the innermost task, where the run goes on
    TaskPhase m_Phase{};
    double m_Until = 0;
    uint32_t m_WaitsSince = 0; ///< the frame in which the wait began
    State m_State = State::WaitsForFrame;
    bool m_IsRunning = false; ///< a step of it runs right now
    TaskHandle m_Awaited;
    std::vector<TaskHandle> m_WaitingRuns; ///< those that wait for the end of this one
    Ref<const Referable> m_Owner;
};
