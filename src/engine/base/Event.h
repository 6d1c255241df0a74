#pragma once

#include "engine/base/Referable.h"

#include <algorithm>
#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <type_traits>
#include <vector>

/// Names a listener that was added as a function, to remove it again.
enum class ListenerToken : uint64_t
{
};

template <class T>
concept MemberFunction = std::is_member_function_pointer_v<T>;

/// A list of listeners that are called in turn, in the order in which they were added.
/// A listener removed while the event is raised is still called, one added then is not, and one whose owner has been
/// destroyed never is. An error in a listener ends the raise and reaches the raiser.
template <class... Args> class Event
{
public:
    using Function = std::function<void(Args...)>;

    /// Adds a member function of an object, which may be private to it: `changed.Add(this, &Panel::OnChanged)`.
    template <class Owner, MemberFunction Method> void Add(Owner* owner, Method method)
    {
        AddListener({IdOf(owner, method), LifeOf(owner),
                     [owner, method](Args... args) { std::invoke(method, owner, args...); }});
    }

    /// Adds a function that stays until its token is removed.
    ListenerToken Add(Function function) { return Add(nullptr, std::move(function)); }

    /// Adds a function that ends with the owner given, or when its token is removed.
    ListenerToken Add(const Referable* owner, Function function)
    {
        const auto token = ++s_LastToken;
        AddListener({{0, token}, owner ? owner->Life() : LifeId{}, std::move(function)});
        return ListenerToken{token};
    }

    /// Removes the member function of the object; when it was added several times, the last one.
    template <class Owner, class Method> void Remove(Owner* owner, Method method)
    {
        RemoveListener(IdOf(owner, method));
    }

    /// Removes the function that the token names.
    void Remove(ListenerToken token) { RemoveListener({0, static_cast<uint64_t>(token)}); }

    /// Removes all listeners.
    void Clear() { m_Listeners.reset(); }

    /// Whether nobody listens.
    bool IsEmpty() const
    {
        return !m_Listeners || std::ranges::none_of(*m_Listeners, [](const Listener& each) { return each.IsAlive(); });
    }

    /// Calls all listeners.
    void operator()(Args... args) const
    {
        const auto listeners = m_Listeners; // adding and removing make a new list while this one is held
        if (!listeners)
            return;
        for (const auto& listener : *listeners)
            if (listener.IsAlive())
                listener.Call(args...);
    }

private:
    using Id = std::array<uint64_t, 3>; // owner, then the two words of a member function's address

    struct Listener
    {
        Id Name;
        LifeId Owner;
        Function Call;

        bool IsAlive() const { return Owner == LifeId{} || Referable::IsAlive(Owner); }
    };

    template <class Owner, class Method> static Id IdOf(Owner* owner, Method method)
    {
        static_assert(sizeof(method) == 2 * sizeof(uint64_t));
        Id id{reinterpret_cast<uint64_t>(owner)};
        std::memcpy(&id[1], &method, sizeof(method));
        return id;
    }

    template <class Owner> static LifeId LifeOf(Owner* owner)
    {
        if constexpr (std::is_base_of_v<Referable, Owner>)
            return owner->Life();
        else
            return {};
    }

    void AddListener(Listener listener)
    {
        auto& listeners = Change();
        std::erase_if(listeners, [](const Listener& each) { return !each.IsAlive(); });
        listeners.push_back(std::move(listener));
    }

    void RemoveListener(const Id& name)
    {
        if (!m_Listeners)
            return;
        auto& listeners = Change();
        const auto last =
            std::find_if(listeners.rbegin(), listeners.rend(), [&](auto& each) { return each.Name == name; });
        if (last != listeners.rend())
            listeners.erase(std::next(last).base());
    }

    std::vector<Listener>& Change()
    {
        if (!m_Listeners)
            m_Listeners = std::make_shared<std::vector<Listener>>();
        else if (m_Listeners.use_count() > 1)
            m_Listeners = std::make_shared<std::vector<Listener>>(*m_Listeners);
        return *m_Listeners;
    }

    static inline uint64_t s_LastToken = 0;

    std::shared_ptr<std::vector<Listener>> m_Listeners;
};
