#pragma once

#include "engine/base/Referable.h"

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

/// The part of an event that doesn't depend on its parameters, and so is compiled only once.
class EventListeners
{
public:
    /// Removes the function that the token names.
    void Remove(ListenerToken token);

    /// Removes all listeners.
    void Clear();

    /// Whether nobody listens.
    bool IsEmpty() const;

protected:
    using Id = std::array<uint64_t, 3>; // owner, then the two words of a member function's address

    struct Listener;
    using Caller = void (*)(const Listener& listener, void* const* arguments);

    struct Listener
    {
        Id Name;
        LifeId Owner;
        Caller Call;
        std::shared_ptr<void> Function; ///< of one that was added as a function

        bool IsAlive() const { return Owner == LifeId{} || Referable::IsAlive(Owner); }
    };

    void AddMethod(const Id& name, LifeId owner, Caller call);
    ListenerToken AddFunction(const Referable* owner, Caller call, void* function, void (*destroy)(void*));
    void RemoveListener(const Id& name);
    void Raise(void* const* arguments) const;

private:
    void AddListener(Listener listener);
    std::vector<Listener>& Change();

    std::shared_ptr<std::vector<Listener>> m_Listeners;
};

/// A list of listeners that are called in turn, in the order in which they were added.
/// A listener removed while the event is raised is still called, one added then is not, and one whose owner has been
/// destroyed never is. An error in a listener ends the raise and reaches the raiser.
template <class... Args> class Event : public EventListeners
{
public:
    using Function = std::function<void(Args...)>;

    /// Adds a member function of an object, which may be private to it: `changed.Add(this, &Panel::OnChanged)`.
    template <class Owner, MemberFunction Method> void Add(Owner* owner, Method method)
    {
        AddMethod(IdOf(owner, method), LifeOf(owner), [](const Listener& listener, void* const* arguments) {
            Method added;
            std::memcpy(&added, &listener.Name[1], sizeof(added));
            Unpack([&](Args... args) { (reinterpret_cast<Owner*>(listener.Name[0])->*added)(args...); }, arguments,
                   std::index_sequence_for<Args...>());
        });
    }

    /// Adds a function that stays until its token is removed.
    ListenerToken Add(Function function) { return Add(nullptr, std::move(function)); }

    /// Adds a function that ends with the owner given, or when its token is removed.
    ListenerToken Add(const Referable* owner, Function function)
    {
        const auto call = [](const Listener& listener, void* const* arguments) {
            Unpack(*static_cast<Function*>(listener.Function.get()), arguments, std::index_sequence_for<Args...>());
        };
        return AddFunction(owner, call, new Function(std::move(function)),
                           [](void* added) { delete static_cast<Function*>(added); });
    }

    using EventListeners::Remove;

    /// Removes the member function of the object; when it was added several times, the last one.
    template <class Owner, class Method> void Remove(Owner* owner, Method method)
    {
        RemoveListener(IdOf(owner, method));
    }

    /// Calls all listeners.
    void operator()(Args... args) const
    {
        const void* const arguments[]{std::addressof(args)..., nullptr};
        Raise(const_cast<void* const*>(arguments));
    }

private:
    template <class Use, std::size_t... i>
    static void Unpack(const Use& use, [[maybe_unused]] void* const* arguments, std::index_sequence<i...>)
    {
        use(*static_cast<std::remove_reference_t<Args>*>(arguments[i])...);
    }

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
};
