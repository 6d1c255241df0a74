#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <functional>
#include <typeinfo>
#include <unordered_set>

struct EventBinding;
struct Scene;

/// Which objects a look-up takes in.
enum class Which
{
    Active, ///< only those that are active in the hierarchy
    All
};

/// An object of a scene: a named place in space that carries components and further objects.
class SceneObject final : public Referable, public Transform
{
public:
    /// Changes a new object before it becomes active.
    using Preparation = std::function<void(SceneObject&)>;

    /// Makes an object under a parent, or at the root of the current scene.
    static Ref<SceneObject> Create(std::string name, Ref<SceneObject> parent = {});

    std::string Name;
    std::string Tag;
    int Layer = 0;
    bool IsStatic = false;

    explicit SceneObject(std::string name);
    ~SceneObject() override;

    /// Whether the object itself is switched on.
    bool IsActiveSelf() const { return m_ActiveSelf; }

    /// Whether the object and all above it are switched on, in a scene that runs.
    bool IsActiveInHierarchy() const { return m_IsActive; }

    /// Switches the object on or off, with all below it.
    void SetActive(bool isActive);

    /// The object right above; empty at a root.
    Ref<SceneObject> Parent() const { return m_Parent; }

    /// Moves the object to the end of another parent's children, or to the root of its scene; it keeps its placement in
    /// the world or its local one. Nothing happens once the object is ending.
    void SetParent(Ref<SceneObject> parent, bool keepWorld = false);

    /// The objects directly below, in order.
    std::vector<Ref<SceneObject>> Children() const;

    /// The place among the parent's children; one past the end means the last.
    std::size_t Index() const;
    void SetIndex(std::size_t index);

    /// The object at a path of names, active or not: below this one, or with `/` in front from a root; `.` is itself.
    Ref<SceneObject> Find(std::string_view path);

    /// Adds a component; on an active object it is created and enabled before the call returns.
    template <class T> Ref<T> Add() { return static_cast<T*>(&Add(ClassOf(typeid(T)))); }
    Component& Add(const ComponentClass& component);

    /// Removes a component at once.
    void Remove(Component& component);

    /// The first component of a kind on the object itself.
    template <class T> Ref<T> Get() const;

    /// The component of exactly this class on the object itself.
    Ref<Component> Get(const ComponentClass& component) const;

    /// All components of a kind on the object itself.
    template <class T> std::vector<Ref<T>> GetAll() const;

    /// The first component of a kind on the object and below, in the order of the hierarchy.
    template <class T> Ref<T> GetBelow(Which which = Which::Active) const;

    /// All components of a kind on the object and below, in the order of the hierarchy.
    template <class T> std::vector<Ref<T>> GetAllBelow(Which which = Which::Active) const;

    /// The nearest component of a kind on the object and above.
    template <class T> Ref<T> GetAbove() const;

    /// Copies the object with all below it; references within it point into the copy.
    Ref<SceneObject> Copy(Ref<SceneObject> parent = {}, const Preparation& prepare = {}) const;

    /// Moves the object to the root, where it outlives the scene.
    void KeepAcrossLoads();

    /// Ends the object and all below it: their last callbacks run at once, then every reference to them is empty.
    void Destroy();

    /// Ends the object after seconds of game time, unless it is gone by then.
    void DestroyAfter(float seconds);

    /// Makes every lease of the object, and of all on and below it, empty.
    void EndLeases();

    std::string DisplayName() const override { return Name; }

private:
    friend class ObjectCopier;
    friend class SceneBuilder;
    friend struct Scene;

    using Siblings = std::vector<std::unique_ptr<SceneObject>>;

    static const ComponentClass& ClassOf(const std::type_info& type);

    /// The members of a list as they are now: callbacks may change it while it is walked. None is freed before the end
    /// of the frame.
    template <class T> static std::vector<T*> Now(const std::vector<std::unique_ptr<T>>& list)
    {
        std::vector<T*> members(list.size());
        std::ranges::transform(list, members.begin(), &std::unique_ptr<T>::get);
        return members;
    }

    /// A component as one of another kind, or empty.
    template <class T> static Ref<T> As(const Ref<Component>& component);

    /// The first object at a path of names that begins in the list.
    static Ref<SceneObject> FindAmong(const Siblings& objects, std::string_view path);

    Scene& OwnScene() const;

    /// The list that holds the object: its parent's children or its scene's roots.
    Siblings& Holder() const;
    std::unique_ptr<SceneObject> Detach();
    void Attach(std::unique_ptr<SceneObject> child);

    /// Brings the activity of the object and all below it up to date.
    void Refresh();

    /// Makes the last callbacks of the object and all below it, then empties every reference to them.
    void EndTree();
    void End();
    void EndAllReferences();

    void ForEachBelow(Which which, const std::function<void(const Ref<Component>&)>& use) const;

    SceneObject* m_Parent = nullptr;
    Scene* m_Scene = nullptr; ///< of a root
    bool m_ActiveSelf = true;
    bool m_IsActive = false;
    bool m_IsEnding = false; ///< its last callbacks have begun
    std::vector<std::unique_ptr<Component>> m_Components;
    Siblings m_Children;
    std::vector<EventBinding> m_Bindings; ///< what scene data bound to the events of the components
};

template <class T> Ref<T> SceneObject::As(const Ref<Component>& component)
{
    static std::unordered_set<const ComponentClass*> s_Others; // casts that fail are slow, and most do
    if (!component || s_Others.contains(&component->Class()))
        return {};
    const auto found = component.As<T>();
    if (!found)
        s_Others.insert(&component->Class());
    return found;
}

template <class T> std::vector<Ref<T>> SceneObject::GetAll() const
{
    std::vector<Ref<T>> all;
    for (const auto& component : m_Components)
        if (const auto found = As<T>(component.get()))
            all.push_back(found);
    return all;
}

template <class T> Ref<T> SceneObject::Get() const
{
    for (const auto& component : m_Components)
        if (const auto found = As<T>(component.get()))
            return found;
    return {};
}

template <class T> std::vector<Ref<T>> SceneObject::GetAllBelow(Which which) const
{
    std::vector<Ref<T>> all;
    ForEachBelow(which, [&](const Ref<Component>& component) {
        if (const auto found = As<T>(component))
            all.push_back(found);
    });
    return all;
}

template <class T> Ref<T> SceneObject::GetBelow(Which which) const
{
    const auto all = GetAllBelow<T>(which);
    return all.empty() ? Ref<T>() : all.front();
}

template <class T> Ref<T> SceneObject::GetAbove() const
{
    for (auto* object = this; object; object = object->m_Parent)
        if (const auto found = object->Get<T>())
            return found;
    return {};
}
