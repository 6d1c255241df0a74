/*
 * Compares three mechanisms of the engine with plain C++ that does the same: update callbacks with
 * direct virtual calls, waiting tasks with bare coroutines, and events with a vector of
 * std::function. Counter is the component they work on, except for the bare coroutines, which
 * count in a local variable. Each benchmark sets up its objects first and times one pass over them
 * per iteration.
 */
#include "Comparison.h"
#include "engine/scene/Callbacks.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Frame.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/TaskRun.h"
#include "engine/scene/Time.h"

static constexpr int COMPONENT_COUNT = 10'000;
static constexpr int TASK_COUNT = 1'000;
static constexpr int LISTENER_COUNT = 10;

/// Something small to do, so that no call can be left out.
class Counter : public Component
{
public:
    int m_Count = 0;

    void Count(int by) { m_Count += by; }
    // Never returns: each resumption counts once and waits for the next frame.
    Task CountFrames()
    {
        for (;;)
        {
            ++m_Count;
            co_await NextFrame();
        }
    }

    void OnUpdate() override { ++m_Count; }

    DESCRIBE_AFTER(Component, Counter, m_Count)
};
COMPONENT(Counter)

static void RunCallbacks(benchmark::State& state)
{
    for (int i = 0; i < COMPONENT_COUNT; ++i)
        SceneObject::Create("counter")->Add<Counter>();
    for (auto _ : state)
        Callbacks::RunUpdate();
    Frame::Quit();
}

static void CallVirtually(benchmark::State& state)
{
    // Plain pointers hold here because nothing destroys the components before Frame::Quit, after
    // the last call.
    std::vector<Counter*> counters;
    for (int i = 0; i < COMPONENT_COUNT; ++i)
        counters.push_back(&*SceneObject::Create("counter")->Add<Counter>());
    for (auto _ : state)
        for (auto* counter : counters)
            counter->OnUpdate();
    Frame::Quit();
}

static const Comparison CALLBACKS("per-frame calls of 10,000 components", 2, RunCallbacks, CallVirtually);

static void ResumeTasks(benchmark::State& state)
{
    const auto counter = SceneObject::Create("counter")->Add<Counter>();
    for (int i = 0; i < TASK_COUNT; ++i)
        counter->StartTask(counter->CountFrames());
    for (auto _ : state)
    {
        // No whole frame runs here, just the resuming, so the frame number is moved on by hand.
        ++Time::Frame;
        TaskRun::ResumeWaiting(TaskPhase::Update);
    }
    Frame::Quit();
}

// Holds the handle without owning it: copies share one coroutine, and whoever made it must destroy
// it.
struct BareCoroutine
{
    struct promise_type
    {
        BareCoroutine get_return_object() { return {std::coroutine_handle<promise_type>::from_promise(*this)}; }
        // The body starts within the call and runs to its first co_await, so every coroutine has
        // counted once before the timing starts.
        std::suspend_never initial_suspend() { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { std::terminate(); }
    };

    std::coroutine_handle<promise_type> Handle;
};

// The coroutine keeps the reference, so the counter must outlive it.
static BareCoroutine CountResumptions(int& count)
{
    for (;;)
    {
        ++count;
        co_await std::suspend_always();
    }
}

static void ResumeBareCoroutines(benchmark::State& state)
{
    int count = 0;
    std::vector<BareCoroutine> coroutines;
    for (int i = 0; i < TASK_COUNT; ++i)
        coroutines.push_back(CountResumptions(count));
    for (auto _ : state)
        for (const auto& coroutine : coroutines)
            coroutine.Handle.resume();
    // The coroutines never finish, so their frames are freed while they are suspended.
    for (const auto& coroutine : coroutines)
        coroutine.Handle.destroy();
}

static const Comparison TASKS("resuming 1,000 waiting tasks", 5, ResumeTasks, ResumeBareCoroutines);

static void RaiseEvent(benchmark::State& state)
{
    const auto counter = SceneObject::Create("counter")->Add<Counter>();
    Event<int> event;
    // The same handler ten times, as the yardstick calls ten functions on one counter.
    for (int i = 0; i < LISTENER_COUNT; ++i)
        event.Add(&*counter, &Counter::Count);
    for (auto _ : state)
        event(1);
    Frame::Quit();
}

static void CallFunctions(benchmark::State& state)
{
    const auto counter = SceneObject::Create("counter")->Add<Counter>();
    std::vector<std::function<void(int)>> functions;
    for (int i = 0; i < LISTENER_COUNT; ++i)
        functions.emplace_back([target = &*counter](int by) { target->Count(by); });
    for (auto _ : state)
        for (const auto& function : functions)
            function(1);
    Frame::Quit();
}

static const Comparison EVENTS("raising an event to 10 handlers", 3, RaiseEvent, CallFunctions);
