#pragma once

#include "engine/base/TypeMaker.h"

// The run-time descriptions of containers, references, events and records. Only files that need one for types of their
// own include this: those of components, and those that read or write records.

template <class T> struct TypeMaker<std::optional<T>>
{
    using Container = std::optional<T>;

    static Type Make()
    {
        auto type = MakeType<Container>(Type::Kind::Optional);
        type.Element = &TypeOf<T>;
        type.Clear = [](void* container) { static_cast<Container*>(container)->reset(); };
        type.Append = [](void* container, const void*) -> void* {
            return &static_cast<Container*>(container)->emplace();
        };
        type.Each = [](void* container, const auto& use) {
            if (auto& value = *static_cast<Container*>(container))
                use(nullptr, &*value);
        };
        return type;
    }
};

template <DescribedClass T> struct TypeMaker<std::shared_ptr<T>>
{
    using Container = std::shared_ptr<T>;

    static Type Make()
    {
        auto type = MakeType<Container>(Type::Kind::Optional);
        type.Element = &TypeOf<T>;
        type.IsShared = true;
        type.Clear = [](void* container) { static_cast<Container*>(container)->reset(); };
        type.Append = [](void* container, const void*) -> void* {
            return (*static_cast<Container*>(container) = std::static_pointer_cast<T>(MakeValue<T>())).get();
        };
        type.Each = [](void* container, const auto& use) {
            if (auto& value = *static_cast<Container*>(container))
                use(nullptr, value.get());
        };
        return type;
    }
};

template <class T> struct TypeMaker<std::vector<T>>
{
    using Container = std::vector<T>;
    static_assert(!std::is_same_v<T, bool>, "its elements have no address: use std::vector<uint8_t>");

    static Type Make()
    {
        auto type = MakeType<Container>(Type::Kind::List);
        type.Element = &TypeOf<T>;
        type.Clear = [](void* container) { static_cast<Container*>(container)->clear(); };
        type.Append = [](void* container, const void*) -> void* {
            return &static_cast<Container*>(container)->emplace_back();
        };
        type.Each = [](void* container, const auto& use) {
            for (auto& element : *static_cast<Container*>(container))
                use(nullptr, &element);
        };
        return type;
    }
};

/// A list of shared records. It gets one for whatever the data holds, so that nobody who goes through it meets a gap.
template <DescribedClass T> struct TypeMaker<std::vector<std::shared_ptr<T>>>
{
    using Container = std::vector<std::shared_ptr<T>>;

    static Type Make()
    {
        auto type = MakeType<Container>(Type::Kind::List);
        type.Element = &TypeOf<T>;
        type.IsShared = true;
        type.Clear = [](void* container) { static_cast<Container*>(container)->clear(); };
        type.Append = [](void* container, const void*) -> void* {
            return static_cast<Container*>(container)->emplace_back(std::static_pointer_cast<T>(MakeValue<T>())).get();
        };
        type.Each = [](void* container, const auto& use) {
            for (const auto& record : *static_cast<Container*>(container))
                if (record)
                    use(nullptr, record.get());
        };
        return type;
    }
};

template <class T>
concept Keyed = requires
{
    typename T::key_type;
    typename T::mapped_type;
};

template <Keyed T> struct TypeMaker<T>
{
    static Type Make()
    {
        auto type = MakeType<T>(Type::Kind::Map);
        type.Key = &TypeOf<typename T::key_type>;
        type.Element = &TypeOf<typename T::mapped_type>;
        type.Clear = [](void* container) { static_cast<T*>(container)->clear(); };
        type.Append = [](void* container, const void* key) -> void* {
            return &(*static_cast<T*>(container))[*static_cast<const typename T::key_type*>(key)];
        };
        type.Each = [](void* container, const auto& use) {
            for (auto& [key, element] : *static_cast<T*>(container))
                use(&key, &element);
        };
        return type;
    }
};

template <class T> struct TypeMaker<Ref<T>>
{
    static Type Make()
    {
        auto type = MakeType<Ref<T>>(Type::Kind::Reference);
        type.Name = TypeName<T>();
        type.Target = [](const void* reference) {
            return dynamic_cast<Referable*>(static_cast<const Ref<T>*>(reference)->Get());
        };
        type.Point = [](void* reference, Referable* target) {
            return static_cast<bool>(*static_cast<Ref<T>*>(reference) = Ref<Referable>(target).As<T>());
        };
        return type;
    }
};

/// The descriptions of the parameters of an event or handler.
template <class... Args>
inline constexpr std::array<const Type& (*)(), sizeof...(Args)> PARAMETERS{&TypeOf<std::decay_t<Args>>...};

template <class... Args> struct TypeMaker<Event<Args...>>
{
    static Type Make()
    {
        Type type{Type::Kind::Event, TypeName<Event<Args...>>()};
        type.Parameters = PARAMETERS<Args...>;
        type.Clear = [](void* event) { static_cast<Event<Args...>*>(event)->Clear(); };
        type.Listen = [](void* event, const Referable* owner, std::function<void(void* const*)> listener) {
            static_cast<Event<Args...>*>(event)->Add(owner, [listener = std::move(listener)](Args... args) {
                const std::array<const void*, sizeof...(Args)> arguments{&args...};
                listener(const_cast<void* const*>(arguments.data()));
            });
        };
        return type;
    }
};

/// Calls a handler of class T with arguments of the types that it takes.
template <class T, auto member, class Class, class Result, class... Args>
Handler MakeHandler(std::string_view name, Result (Class::*)(Args...))
{
    return {name, PARAMETERS<Args...>, [](void* record, void* const* arguments) {
                [&]<std::size_t... i>(std::index_sequence<i...>)
                {
                    (static_cast<T*>(record)->*member)(*static_cast<std::decay_t<Args>*>(arguments[i])...);
                }
                (std::index_sequence_for<Args...>());
            }};
}

/// The name of the class that a member belongs to.
template <class Value, class Class> constexpr std::string_view ClassName(Value Class::*)
{
    return TypeName<Class>();
}

/// The fields and handlers of a class, in the order of its list.
struct MemberLists
{
    std::vector<Field> Fields;
    std::vector<Handler> Handlers;

    template <class T, auto member> void Add(std::string_view name)
    {
        if constexpr (std::is_member_function_pointer_v<decltype(member)>)
            Add(MakeHandler<T, member>(name, member));
        else
            Add(Field{name, &TypeOf<std::remove_reference_t<decltype(std::declval<T&>().*member)>>,
                      [](void* record) -> void* { return &(static_cast<T*>(record)->*member); }, ClassName(member)});
    }

    void Add(const Field& field);
    void Add(const Handler& handler);
};

template <DescribedClass T> struct TypeMaker<T>
{
    template <auto... members> static MemberLists List(MemberList<members...>)
    {
        static constexpr auto NAMES = MemberNames<T>();
        [[maybe_unused]] auto name = NAMES.begin();
        MemberLists lists;
        (lists.Add<T, members>(*name++), ...);
        return lists;
    }

    static Type Make()
    {
        static const MemberLists lists = List(ListMembers<T>());
        Type type{Type::Kind::Record, TypeName<T>()};
        if constexpr (std::is_copy_assignable_v<T>)
            type = MakeType<T>(Type::Kind::Record);
        type.Fields = lists.Fields;
        type.Handlers = lists.Handlers;
        return type;
    }
};
