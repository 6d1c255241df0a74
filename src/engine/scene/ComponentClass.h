#pragma once

#include "engine/base/TypeOf.h"
#include "engine/scene/Component.h"

#include <typeindex>

/// The callbacks that only components of classes which override them take part in.
enum class Callback : uint8_t
{
    Start,
    Physics,
    Update,
    LateUpdate,
    GUI,
    Pause,
    Focus,
    Quit
};
constexpr std::size_t CALLBACK_COUNT = static_cast<std::size_t>(Callback::Quit) + 1;

/// What the engine knows of a class of components.
struct ComponentClass
{
    const Type& Description;
    std::unique_ptr<Component> (*Make)();
    int Order;
    uint8_t Callbacks; ///< a bit for each callback that the class overrides

    /// The fields that a copy takes over: plain values, and those that hold references to be turned to the copy.
    std::vector<const Field*> Values;
    std::vector<const Field*> References;

    /// Whether components of the class take part in a callback.
    bool Has(Callback callback) const { return Callbacks >> static_cast<int>(callback) & 1; }

    /// The class that scene data calls so, or null.
    static const ComponentClass* Find(std::string_view name);

    /// The class of a component; raises ArgumentError when its file doesn't end with COMPONENT.
    static const ComponentClass& Of(const std::type_info& type);

    /// Makes a class known to scene data.
    static bool Register(const std::type_info& type, ComponentClass component);
};

/// Learns from a class's private callbacks which of them it overrides.
struct ClassAccess
{
    template <class T> static constexpr uint8_t Overridden()
    {
        return Bit(&T::OnStart, Callback::Start) | Bit(&T::OnPhysics, Callback::Physics) |
               Bit(&T::OnUpdate, Callback::Update) | Bit(&T::OnLateUpdate, Callback::LateUpdate) |
               Bit(&T::OnGUI, Callback::GUI) | Bit(&T::OnPause, Callback::Pause) | Bit(&T::OnFocus, Callback::Focus) |
               Bit(&T::OnQuit, Callback::Quit);
    }

private:
    template <class Class, class... Args> static constexpr uint8_t Bit(void (Class::*)(Args...), Callback callback)
    {
        return std::is_same_v<Class, Component> ? 0 : 1 << static_cast<int>(callback);
    }
};

/// Describes a class of components to the engine.
template <class T> bool RegisterComponent()
{
    static_assert(DescribedClass<T> && !std::is_same_v<typename T::DescribedBase, NoBase>,
                  "a component lists its members after those of its base, publicly: DESCRIBE_AFTER(Base, Class)");
    const auto make = []() -> std::unique_ptr<Component> { return std::make_unique<T>(); };
    return ComponentClass::Register(typeid(T), {TypeOf<T>(), make, T::ORDER, ClassAccess::Overridden<T>()});
}

/// Ends the file of a component: makes the class known to scene data and to SceneObject::Add.
#define COMPONENT(Class) [[maybe_unused]] static const bool IS_##Class##_KNOWN = RegisterComponent<Class>();
