/*
 * Keeps a tree in which a parent owns its children and a scene owns its roots, so an object has
 * one holder at a time. Activity flows down from the scene through Refresh, which tells components
 * when the result changes. Moves to another parent go through Detach and then Attach. Ending runs
 * the last callbacks, then empties the references and hands the memory to Scenes::Bury, so that
 * code still running in an ended object can return.
 */
#include "engine/scene/SceneObject.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/EventBinding.h"
#include "engine/scene/ObjectCopier.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/TaskRun.h"

SceneObject::SceneObject(std::string name) : Name(std::move(name)) {}

SceneObject::~SceneObject() = default;

Ref<SceneObject> SceneObject::Create(std::string name, Ref<SceneObject> parent)
{
    auto object = std::make_unique<SceneObject>(std::move(name));
    const Ref<SceneObject> created = object.get();
    parent ? parent->Attach(std::move(object)) : Scenes::Current().Attach(std::move(object));
    return created;
}

void SceneObject::SetActive(bool isActive)
{
    m_ActiveSelf = isActive;
    Refresh();
}

void SceneObject::Refresh()
{
    // A new object or copy that is not attached yet has neither parent nor scene and therefore
    // counts as inactive.
    const bool isOuterActive = m_Parent ? m_Parent->m_IsActive : m_Scene && m_Scene->IsRunning;
    const bool isActive = isOuterActive && m_ActiveSelf && !m_IsEnding;
    // Children depend on nothing above them but m_IsActive, so when that stays the same the whole
    // branch can be skipped.
    if (isActive == m_IsActive)
        return;
    m_IsActive = isActive;
    const auto components = Now(m_Components);
    // All components get Create before the first gets Refresh, so a callback in Refresh finds its
    // siblings created. This happens on switching off as well, so Create has to bear repeated
    // calls.
    for (auto* component : components)
        component->Create();
    for (auto* component : components)
        component->Refresh();
    if (!m_IsActive)
        for (auto* component : components)
            component->StopAllTasks();
    for (auto* child : Now(m_Children))
        child->Refresh();
}

SceneObject::Siblings& SceneObject::Holder() const
{
    return m_Parent ? m_Parent->m_Children : m_Scene->Roots;
}

// Leaves m_Parent and m_Scene as they were; SetIndex relies on that to find the same holder again.
std::unique_ptr<SceneObject> SceneObject::Detach()
{
    ForEachBelow(Which::Active, [](const Ref<Component>& component) { component->OnDetach(); });
    auto& holder = Holder();
    // The place is looked up after the callbacks, since those may have changed the list.
    const auto place = std::ranges::find(holder, this, &std::unique_ptr<SceneObject>::get);
    auto self = std::move(*place);
    holder.erase(place);
    return self;
}

void SceneObject::Attach(std::unique_ptr<SceneObject> child)
{
    auto& attached = *child;
    attached.m_Parent = this;
    attached.m_Scene = nullptr;
    attached.SetOuter(this, false);
    m_Children.push_back(std::move(child));
    // Comes last, so that callbacks already find the object in its parent's list.
    attached.Refresh();
}

void SceneObject::SetParent(Ref<SceneObject> parent, bool keepWorld)
{
    if (parent == m_Parent || m_IsEnding)
        return;
    // The walk begins at the new parent itself: with A above B, moving A below B meets B, then A,
    // and throws. A cycle would cut the branch off from its scene and make such walks endless.
    for (const auto* above = parent.Get(); above; above = above->m_Parent)
        if (above == this)
            throw InvalidOperation(Name + " can't move below itself");
    // The wish to keep the world placement is met here, because Attach calls SetOuter with false.
    SetOuter(parent.Get(), keepWorld);
    auto& scene = OwnScene();
    auto self = Detach();
    parent ? parent->Attach(std::move(self)) : scene.Attach(std::move(self));
}

Scene& SceneObject::OwnScene() const
{
    return m_Parent ? m_Parent->OwnScene() : *m_Scene;
}

std::vector<Ref<SceneObject>> SceneObject::Children() const
{
    const auto children = Now(m_Children);
    return {children.begin(), children.end()};
}

std::size_t SceneObject::Index() const
{
    const auto& holder = Holder();
    return std::ranges::find(holder, this, &std::unique_ptr<SceneObject>::get) - holder.begin();
}

// The index counts in the list without the object: in A, B, C, moving A to 1 leaves B, C and gives
// B, A, C. An index of 9 is cut to 2, the end. Parent and activity stay the same, so Attach isn't
// needed.
void SceneObject::SetIndex(std::size_t index)
{
    auto self = Detach();
    auto& holder = Holder();
    holder.insert(holder.begin() + static_cast<std::ptrdiff_t>(std::min(index, holder.size())), std::move(self));
}

Ref<SceneObject> SceneObject::Find(std::string_view path)
{
    if (path == ".")
        return this;
    if (path == "..")
        return m_Parent;
    if (path.starts_with("../"))
        return m_Parent ? m_Parent->Find(path.substr(3)) : nullptr;
    if (!path.starts_with('/'))
        return FindAmong(m_Children, path);
    // The object's own scene comes first, so equal names in the kept or current scene don't hide
    // its neighbours.
    const auto found = OwnScene().Find(path);
    return found ? found : Scenes::Find(path);
}

// For "/Canvas/Panel" it drops the slash, compares "Canvas" and asks that object for "Panel".
// Names may repeat: when the first Canvas has no Panel, the next one is tried.
Ref<SceneObject> SceneObject::FindAmong(const Siblings& objects, std::string_view path)
{
    path.remove_prefix(path.starts_with('/'));
    const auto slash = path.find('/');
    for (const auto& object : objects)
        if (object->Name == path.substr(0, slash))
        {
            if (slash == std::string_view::npos)
                return object.get();
            if (const auto found = object->Find(path.substr(slash + 1)))
                return found;
        }
    return {};
}

const ComponentClass& SceneObject::ClassOf(const std::type_info& type)
{
    return ComponentClass::Of(type);
}

Component& SceneObject::Add(const ComponentClass& description)
{
    auto& component = *m_Components.emplace_back(description.Make());
    // Both fields have to be set before Create, whose callbacks may already ask for the object or
    // the class.
    component.m_Object = this;
    component.m_Class = &description;
    component.Create();
    component.Refresh();
    return component;
}

Ref<Component> SceneObject::Get(const ComponentClass& component) const
{
    const auto found = std::ranges::find(m_Components, &component, &Component::m_Class);
    return found == m_Components.end() ? nullptr : found->get();
}

void SceneObject::Remove(Component& component)
{
    const auto place = std::ranges::find(m_Components, &component, &std::unique_ptr<Component>::get);
    if (place == m_Components.end())
        return; // its own last callback removes it again
    // Keeps the component alive through its last callbacks although it has already left the list.
    auto removed = std::move(*place);
    m_Components.erase(place);
    std::erase_if(m_Bindings, [&](const EventBinding& binding) { return binding.Source == &component; });
    component.m_IsRemoved = true;
    component.Refresh();
    component.End();
    component.EndReferences();
    Scenes::Bury(std::move(removed));
}

// Visits an object's components before its children. The lists are walked in place, without the
// copy that Now makes, so the function passed in must not add to or remove from them.
void SceneObject::ForEachBelow(Which which, const std::function<void(const Ref<Component>&)>& use) const
{
    if (which == Which::Active && !m_IsActive)
        return;
    for (const auto& component : m_Components)
        use(component.get());
    for (const auto& child : m_Children)
        child->ForEachBelow(which, use);
}

void SceneObject::KeepAcrossLoads()
{
    if (m_IsEnding)
        return;
    SetOuter(nullptr, true);
    Scenes::Kept().Attach(Detach());
}

Ref<SceneObject> SceneObject::Copy(Ref<SceneObject> parent, const Preparation& prepare) const
{
    auto made = ObjectCopier::Copy(*this);
    const Ref<SceneObject> copy = made.get();
    // Runs while the copy is still inactive, so changes made here are in place before its first
    // callbacks.
    if (prepare)
        prepare(*copy);
    parent ? parent->Attach(std::move(made)) : Scenes::Current().Attach(std::move(made));
    return copy;
}

void SceneObject::Destroy()
{
    if (!m_IsEnding)
    {
        // The last callbacks run before Detach and so still see the object in its place. A further
        // Destroy from one of them does nothing, as m_IsEnding is set.
        EndTree();
        Scenes::Bury(Detach());
    }
}

void SceneObject::EndTree()
{
    // Has to precede Refresh, which then finds the object inactive and switches off all below.
    // References are emptied last, so that the callbacks in End can still use them.
    m_IsEnding = true;
    Refresh();
    End();
    EndAllReferences();
}

void SceneObject::DestroyAfter(float seconds)
{
    // The lambda captures nothing: its parameters live in the coroutine, while captures would be
    // gone with the lambda. The Ref tells after the wait whether the object still exists.
    static constexpr auto destroy = [](Ref<SceneObject> object, float after) -> Task {
        co_await Seconds(after);
        if (object)
            object->Destroy();
    };
    TaskRun::Start(std::make_shared<TaskRun>(destroy(this, seconds), this));
}

void SceneObject::End()
{
    // EndTree marks just the top object. Until End reaches a child, that child can still be moved
    // away by SetParent or KeepAcrossLoads.
    m_IsEnding = true;
    for (auto* component : Now(m_Components))
        component->End();
    for (auto* child : Now(m_Children))
        if (child->m_Parent == this) // a last callback may have saved it
            child->End();
}

void SceneObject::EndAllReferences()
{
    EndReferences();
    for (const auto& component : m_Components)
        component->EndReferences();
    for (const auto& child : m_Children)
        child->EndAllReferences();
}

void SceneObject::EndLeases()
{
    Referable::EndLeases();
    for (const auto& component : m_Components)
        component->EndLeases();
    for (const auto& child : m_Children)
        child->EndLeases();
}
