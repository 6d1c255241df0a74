#pragma once

#include "engine/base/Describe.h"
#include "engine/base/Ref.h"
#include "engine/scene/Task.h"

#include <vector>

class SceneObject;
struct ComponentClass;

/// A part of a scene object that gives it behaviour. Its callbacks run on the main thread, in the order of the frame;
/// an override calls that of its base first, unless that is one of these, which do nothing. Its file ends with
/// COMPONENT(Class), which makes it known to scene data.
class Component : public Referable
{
public:
    /// The place of a class within the per-frame calls: lower ones come first. A class hides it with its own.
    static constexpr int ORDER = 0;

    /// The object that the component belongs to.
    SceneObject& Object() const { return *m_Object; }

    /// What the engine knows of the component's class.
    const ComponentClass& Class() const { return *m_Class; }

    /// Whether the component itself is switched on.
    bool IsEnabled() const { return m_Enabled; }

    /// Switches the component on or off.
    void SetEnabled(bool isEnabled);

    /// Whether the component takes part in the frame: it is enabled and its object active.
    bool IsRunning() const { return m_Joined != 0; }

    /// Starts a task, which runs at once up to its first wait and ends when the object is deactivated or destroyed.
    TaskHandle StartTask(Task task);

    /// Ends a task; from inside it, at its next wait.
    static void StopTask(const TaskHandle& task);

    /// Ends all tasks that the component has started.
    void StopAllTasks();

    /// Removes the component from its object.
    void Destroy();

    std::string DisplayName() const override;

    DESCRIBE(Component, m_Enabled)

protected:
    Component() = default;

    /// When the object is active for the first time, inside the call that makes it so; parents before children.
    virtual void OnCreate() {}

    /// Whenever the component begins to run, and ends to.
    virtual void OnEnable() {}
    virtual void OnDisable() {}

    /// Once, before the first of the calls below.
    virtual void OnStart() {}

    /// Before each step of the physics.
    virtual void OnPhysics() {}

    /// In every frame, and after all those calls.
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}

    /// When an animation has set members of the component.
    virtual void OnAnimated() {}

    /// When the object, which is active, leaves its place in the hierarchy, or one above does.
    virtual void OnDetach() {}

    /// When the immediate-mode GUI is drawn.
    virtual void OnGUI() {}

    /// When the application goes to the background and comes back, or loses and regains the focus.
    virtual void OnPause(bool) {}
    virtual void OnFocus(bool) {}

    /// When the application ends, before all objects go.
    virtual void OnQuit() {}

    /// When the component goes, if it was ever created. Release work stands here, not in a destructor.
    virtual void OnDestroy() {}

private:
    friend ClassAccess;
    friend class Callbacks;
    friend class MemberBlend;
    friend class ObjectCopier;
    friend class SceneObject;

    /// Makes the creation callback when it is due.
    void Create();

    /// Begins or ends to run, as the object's activity and the component's own switch ask for.
    void Refresh();

    /// Makes the last callback and ends the tasks.
    void End();

    SceneObject* m_Object = nullptr;
    uint32_t m_Joined = 0; ///< names the time since the component last began to run; 0 when it doesn't
    bool m_Enabled = true;
    bool m_IsCreated = false;
    bool m_IsRemoved = false; ///< from its object: no callback but the last ones is left
    bool m_IsStarted = false;
    const ComponentClass* m_Class = nullptr;
    std::vector<TaskHandle> m_Tasks;
};
