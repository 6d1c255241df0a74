#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneFixture.h"
#include "engine/scene/TaskRun.h"
#include "engine/scene/Time.h"

static std::vector<std::string> s_Steps;

/// Notes when it is destroyed, as the locals of a task are when it ends.
struct Guarded
{
    std::string Name;
    ~Guarded() { s_Steps.push_back(Name + " left"); }
};

class Runner : public Component
{
public:
    Task Wait(std::string name, FrameWait wait)
    {
        const Guarded guarded{name};
        s_Steps.push_back(name + " began");
        co_await wait;
        s_Steps.push_back(name + " ended");
    }

    Task Nest(std::string name)
    {
        co_await Wait(name + "1", EndOfFrame());
        co_await Wait(name + "2", Seconds(0.1f));
    }

    Task Fail()
    {
        co_await NextFrame();
        throw InvalidOperation("on purpose");
    }

    Task Survive()
    {
        try
        {
            co_await Fail();
        }
        catch (const InvalidOperation&)
        {
            s_Steps.push_back("caught");
        }
    }

    Task StopAllFromInside()
    {
        const Guarded guarded{"self"};
        co_await NextFrame();
        StopAllTasks();
        s_Steps.push_back("goes on to its next wait");
        co_await NextFrame();
        s_Steps.push_back("never");
    }

    Task Follow(TaskHandle other)
    {
        const Guarded guarded{"follower"};
        co_await EndOf(other);
        s_Steps.push_back("followed");
    }

    DESCRIBE_AFTER(Component, Runner)
};
COMPONENT(Runner)

class TaskTest : public SceneFixture
{
protected:
    static void ExpectSteps(const std::vector<std::string>& steps) { EXPECT_EQ(std::exchange(s_Steps, {}), steps); }

    Ref<Runner> m_Runner = SceneObject::Create("runner")->Add<Runner>();
};

TEST_F(TaskTest, WaitsEndAtTheirPlaceInTheFrame)
{
    m_Runner->StartTask(m_Runner->Wait("frame", NextFrame()));
    m_Runner->StartTask(m_Runner->Wait("end", EndOfFrame()));
    m_Runner->StartTask(m_Runner->Wait("soon", Seconds(-1)));
    m_Runner->StartTask(m_Runner->Wait("late", Seconds(0.05f)));
    ExpectSteps({"frame began", "end began", "soon began", "late began"});
    RunFrames(1, 0.02);
    ExpectSteps({"frame ended", "frame left", "soon ended", "soon left", "end ended", "end left"});
    Time::Scale = 0;
    RunFrames(10, 0.02);
    ExpectSteps({});
    Time::Scale = 1;
    RunFrames(1, 0.02);
    ExpectSteps({});
    RunFrames(1, 0.02);
    ExpectSteps({"late ended", "late left"});
}

TEST_F(TaskTest, AwaitedTasksRunInsideAndGiveTheirErrorsBack)
{
    const auto nest = m_Runner->StartTask(m_Runner->Nest("n"));
    m_Runner->StartTask(m_Runner->Survive());
    m_Runner->StartTask(m_Runner->Fail());
    RunFrames(1, 0.06);
    ExpectSteps({"n1 began", "caught", "n1 ended", "n1 left", "n2 began"});
    EXPECT_EQ(TakeLog(LogType::Exception), std::vector<std::string>{"InvalidOperation: on purpose"});
    RunFrames(2, 0.06);
    ExpectSteps({"n2 ended", "n2 left"});
}

TEST_F(TaskTest, EndWithTheirOwnersActivityAlone)
{
    m_Runner->StartTask(m_Runner->Wait("stays", NextFrame()));
    m_Runner->SetEnabled(false);
    RunFrames(1);
    ExpectSteps({"stays began", "stays ended", "stays left"});
    m_Runner->StartTask(m_Runner->Nest("hidden"));
    m_Runner->Object().SetActive(false);
    ExpectSteps({"hidden1 began", "hidden1 left"});
    EXPECT_THROW(m_Runner->StartTask(m_Runner->Nest("inactive")), InvalidOperation);
}

TEST_F(TaskTest, CanStopThemselvesAndThoseThatWaitForThem)
{
    const auto self = m_Runner->StartTask(m_Runner->StopAllFromInside());
    const auto other = SceneObject::Create("other")->Add<Runner>();
    other->StartTask(other->Follow(self));
    const auto waited = m_Runner->StartTask(m_Runner->Wait("other", NextFrame()));
    RunFrames(2);
    ExpectSteps({"other began", "other left", "goes on to its next wait", "self left", "follower left"});
    EXPECT_TRUE(waited->IsOver());

    const auto ended = m_Runner->StartTask(m_Runner->Wait("it", NextFrame()));
    other->StartTask(other->Follow(ended));
    RunFrames(1);
    ExpectSteps({"it began", "it ended", "it left", "followed", "follower left"});
}
