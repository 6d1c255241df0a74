#pragma once

#include "engine/base/Log.h"
#include "engine/scene/Component.h"

/// A value that calls its listeners whenever it is set, also when it stays the same. A listener takes the new value, or
/// the new and the previous one: `health.AddEvent(this, &Bar::OnHealth)`. A component's listener is called only while
/// the component runs, and goes with it. An error in a listener is logged, and the others are still called. A listener
/// removed during the calls is still called, one added then is not.
template <class T> class Property
{
public:
    using Function = std::function<void(const T& value, const T& previous)>;

    Property() = default;
    explicit Property(T value) : m_Value(std::move(value)) {}

    /// The value.
    const T& Value() const { return m_Value; }

    /// Changes the value and calls all listeners.
    void SetValue(T value)
    {
        const T previous = std::exchange(m_Value, value);
        Notify(value, previous);
    }

    /// Adds a member function of a component, which may be private to it.
    template <class Class, class Method>
    ListenerToken AddEvent(std::type_identity_t<Class>* owner, Method Class::*method)
    {
        return Add(owner, Member<Class, Method>{owner, method});
    }

    /// Adds a function as a listener of a component.
    ListenerToken AddEvent(Component* owner, Function function) { return Add(owner, std::move(function)); }
    ListenerToken AddEvent(Component* owner, std::function<void(const T& value)> function)
    {
        return Add(owner, [function = std::move(function)](const T& value, const T&) { function(value); });
    }

    /// Adds a function that stays until its token is removed.
    ListenerToken AddEvent(Function function) { return AddEvent(nullptr, std::move(function)); }
    ListenerToken AddEvent(std::function<void(const T& value)> function)
    {
        return AddEvent(nullptr, std::move(function));
    }

    /// Adds a listener in one of these ways and calls it at once, even when its component doesn't run.
    template <class... Args> ListenerToken AddEventAndFire(Args... listener)
    {
        const auto token = AddEvent(listener...);
        const auto added = m_Listeners.back(); // a copy, like the value: the listener may change both
        const T value = m_Value;
        added.Notify(value, value);
        return token;
    }

    /// Removes a member function, however often it was added.
    template <class Class, class Method> void RemoveEvent(std::type_identity_t<Class>* owner, Method Class::*method)
    {
        std::erase_if(m_Listeners, [wanted = Member<Class, Method>{owner, method}](const Listener& each) {
            const auto* member = each.Call.template target<Member<Class, Method>>();
            return member && *member == wanted;
        });
    }

    /// Removes the listener that the token names, or all of a component.
    void RemoveEvent(ListenerToken token)
    {
        std::erase_if(m_Listeners, [&](const Listener& each) { return each.Token == token; });
    }
    void RemoveEvent(const Component& owner)
    {
        std::erase_if(m_Listeners, [&](const Listener& each) { return each.Owner == &owner; });
    }

    /// Removes all listeners.
    void RemoveAllEvents() { m_Listeners.clear(); }

    /// Calls all listeners with the value as it is, or only those of a component.
    void Fire() { SetValue(m_Value); }
    void Fire(const Component& owner)
    {
        const T value = m_Value;
        Notify(value, value, &owner);
    }

    /// The same as SetValue.
    void Fire(T value) { SetValue(std::move(value)); }

private:
    /// A member function with its object, which can be compared. The class is the one that declares the function,
    /// whichever class names it.
    template <class Class, class Method> struct Member
    {
        Class* Object;
        Method Class::*Call;

        void operator()(const T& value, const T& previous) const
        {
            if constexpr (std::invocable<Method Class::*, Class*, const T&, const T&>)
                std::invoke(Call, Object, value, previous);
            else
                std::invoke(Call, Object, value);
        }

        bool operator==(const Member&) const = default;
    };

    struct Listener
    {
        Ref<Component> Owner;
        ListenerToken Token;
        Function Call;

        bool IsGone() const { return Owner.WasGiven() && !Owner; }
        bool IsDue() const { return !Owner.WasGiven() || (Owner && Owner->IsRunning()); }

        void Notify(const T& value, const T& previous) const
        {
            Guard(Owner.Get(), [&] { Call(value, previous); });
        }
    };

    ListenerToken Add(Ref<Component> owner, Function function)
    {
        const ListenerToken token{++m_LastToken};
        m_Listeners.push_back({owner, token, std::move(function)});
        return token;
    }

    /// Calls all listeners or only those of a component. They may set the value anew, so what they are given is a copy.
    void Notify(const T& value, const T& previous, const Component* only = nullptr)
    {
        std::erase_if(m_Listeners, [](const Listener& each) { return each.IsGone(); });
        const auto listeners = m_Listeners; // those called may add and remove others
        for (const auto& listener : listeners)
            if (listener.IsDue() && (!only || listener.Owner == only))
                listener.Notify(value, previous);
    }

    T m_Value{};
    std::vector<Listener> m_Listeners;
    uint64_t m_LastToken = 0;
};
