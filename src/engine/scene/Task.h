#pragma once

#include <coroutine>
#include <exception>
#include <memory>
#include <utility>

class TaskRun;

/// Names a started task, to stop it or to wait for its end; dropping it changes nothing.
using TaskHandle = std::shared_ptr<TaskRun>;

/// A coroutine that waits for frames:
///
///   Task FadeOut(float seconds) { ... co_await NextFrame(); ... co_await OtherTask(); ... }
///
/// A component starts it. A condition is a loop around a wait. Parameters are taken by value, and a lambda with
/// captures is never a task. GCC 12 destroys some temporaries of a co_await expression twice: a lambda that captures
/// more than plain values, a record in braces or the class result of "? :" gets a name on the line before.
class [[nodiscard]] Task
{
public:
    struct promise_type;
    using Coroutine = std::coroutine_handle<promise_type>;

    /// Goes back from an ended task to the one that awaits it.
    struct Return
    {
        bool await_ready() noexcept { return false; }
        std::coroutine_handle<> await_suspend(Coroutine ended) noexcept;
        void await_resume() noexcept {}
    };

    struct promise_type
    {
        TaskRun* Run = nullptr;
        Coroutine Caller;
        std::exception_ptr Error;

        Task get_return_object() { return Task(Coroutine::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        Return final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { Error = std::current_exception(); }
    };

    Task(Task&& other) noexcept : m_Coroutine(std::exchange(other.m_Coroutine, {})) {}
    Task& operator=(Task&& other) noexcept;
    ~Task();

    /// Runs the task inside the one that awaits it; its error comes back there.
    bool await_ready() { return false; }
    Coroutine await_suspend(Coroutine caller);
    void await_resume();

private:
    friend TaskRun;

    explicit Task(Coroutine coroutine) : m_Coroutine(coroutine) {}

    Coroutine m_Coroutine;
};

/// Where in the frame a wait ends.
enum class TaskPhase
{
    Update,    ///< after the per-frame calls
    EndOfFrame ///< when all is drawn
};

/// A wait for a place in a frame, or for the first such place after a time.
struct FrameWait
{
    TaskPhase Phase = TaskPhase::Update;
    double Until = 0;

    bool await_ready() { return false; }
    void await_suspend(Task::Coroutine waiting);
    void await_resume() {}
};

/// Waits for the next frame.
inline FrameWait NextFrame()
{
    return {};
}

/// Waits for the end of this frame, or of the next one when this one is ending.
inline FrameWait EndOfFrame()
{
    return {TaskPhase::EndOfFrame};
}

/// Waits for seconds of game time, and at least for the next frame.
FrameWait Seconds(float seconds);

/// A wait for the end of a started task, whoever owns it. One that is stopped ends those that wait for it.
struct TaskWait
{
    TaskHandle Awaited;

    bool await_ready();
    void await_suspend(Task::Coroutine waiting);
    void await_resume() {}
};

/// Waits for the end of a started task.
inline TaskWait EndOf(TaskHandle task)
{
    return {std::move(task)};
}
