#include "engine/scene/Component.h"

#include "engine/base/Log.h"
#include "engine/scene/Callbacks.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/TaskRun.h"

void Component::SetEnabled(bool isEnabled)
{
    m_Enabled = isEnabled;
    Refresh();
}

TaskHandle Component::StartTask(Task task)
{
    if (m_IsRemoved || !m_Object->IsActiveInHierarchy())
        throw InvalidOperation("A task can't start on an inactive object");
    std::erase_if(m_Tasks, [](const TaskHandle& each) { return each->IsOver(); });
    // Known to the component before its first step, in which it may already be stopped.
    const auto run = std::make_shared<TaskRun>(std::move(task), this);
    m_Tasks.push_back(run);
    TaskRun::Start(run);
    return run;
}

void Component::StopTask(const TaskHandle& task)
{
    if (task)
        task->Stop();
}

void Component::StopAllTasks()
{
    for (const auto& task : std::exchange(m_Tasks, {}))
        task->Stop();
}

void Component::Destroy()
{
    m_Object->Remove(*this);
}

std::string Component::DisplayName() const
{
    return m_Object->Name + ":" + Referable::DisplayName();
}

void Component::Create()
{
    if (m_IsCreated || m_IsRemoved || !m_Object->IsActiveInHierarchy())
        return;
    m_IsCreated = true;
    Guard(this, [this] { OnCreate(); });
}

void Component::Refresh()
{
    static uint32_t s_LastJoined = 0;

    const bool shouldRun = m_Enabled && m_IsCreated && !m_IsRemoved && m_Object->IsActiveInHierarchy();
    if (shouldRun == IsRunning())
        return;
    if (shouldRun)
    {
        m_Joined = ++s_LastJoined;
        Callbacks::Join(*this);
        Guard(this, [this] { OnEnable(); });
        return;
    }
    m_Joined = 0;
    Callbacks::Leave(*this);
    Guard(this, [this] { OnDisable(); });
}

void Component::End()
{
    if (std::exchange(m_IsCreated, false))
        Guard(this, [this] { OnDestroy(); });
    StopAllTasks();
}
