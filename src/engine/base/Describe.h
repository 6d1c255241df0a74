#pragma once

#include <algorithm>
#include <array>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <utility>

// One list of members per class, read by scene data, JSON, the wire and stored collections:
//
//   struct Position { int32_t Level = 0; std::optional<std::string> Skin; DESCRIBE(Position, Level, Skin) };
//   struct Place : Position { std::string Region; DESCRIBE_AFTER(Position, Place, Region) };
//
// It takes private members, handlers and class templates (named without their arguments), up to 340 members, and
// costs a file that only includes the class nothing. An overloaded handler can't be listed.

#define DESCRIBE_PARENS ()
#define DESCRIBE_EXPAND(...) DESCRIBE_EXPAND4(DESCRIBE_EXPAND4(DESCRIBE_EXPAND4(DESCRIBE_EXPAND4(__VA_ARGS__))))
#define DESCRIBE_EXPAND4(...) DESCRIBE_EXPAND3(DESCRIBE_EXPAND3(DESCRIBE_EXPAND3(DESCRIBE_EXPAND3(__VA_ARGS__))))
#define DESCRIBE_EXPAND3(...) DESCRIBE_EXPAND2(DESCRIBE_EXPAND2(DESCRIBE_EXPAND2(DESCRIBE_EXPAND2(__VA_ARGS__))))
#define DESCRIBE_EXPAND2(...) DESCRIBE_EXPAND1(DESCRIBE_EXPAND1(DESCRIBE_EXPAND1(DESCRIBE_EXPAND1(__VA_ARGS__))))
#define DESCRIBE_EXPAND1(...) __VA_ARGS__
#define DESCRIBE_EACH(type, ...) __VA_OPT__(DESCRIBE_EXPAND(DESCRIBE_STEP(type, __VA_ARGS__)))
#define DESCRIBE_STEP(type, first, ...) &type::first __VA_OPT__(, DESCRIBE_AGAIN DESCRIBE_PARENS(type, __VA_ARGS__))
#define DESCRIBE_AGAIN() DESCRIBE_STEP

/// Lists the members of a class that data may read and write.
#define DESCRIBE(Class, ...) DESCRIBE_AFTER(NoBase, Class __VA_OPT__(, ) __VA_ARGS__)

/// Lists the members of a class after those of its base.
#define DESCRIBE_AFTER(Base, Class, ...)                                                                               \
    friend ::ClassAccess;                                                                                              \
    using Described = Class;                                                                                           \
    using DescribedBase = Base;                                                                                        \
    template <class Use> static constexpr auto Describe(Use use)                                                       \
    {                                                                                                                  \
        return use(#__VA_ARGS__, MemberList<DESCRIBE_EACH(Class, __VA_ARGS__)>());                                     \
    }

/// May see the private callbacks of described classes, to learn which of them a class overrides.
struct ClassAccess;

/// The base of a class whose list is its own alone.
struct NoBase
{
};

/// A class with a list of members of its own.
template <class T>
concept DescribedClass = std::is_class_v<T> && requires
{
    typename T::Described;
} && std::is_same_v<typename T::Described, T>;

/// Addresses of members as a type, which compiles much faster than a tuple of them.
template <auto... members> struct MemberList
{
    static constexpr std::size_t COUNT = sizeof...(members);

    template <auto... more> constexpr MemberList<members..., more...> operator+(MemberList<more...>) const
    {
        return {};
    }
};

/// The described members, those of the base first.
template <class T> constexpr auto ListMembers()
{
    if constexpr (std::is_same_v<T, NoBase>)
        return MemberList<>();
    else
        return ListMembers<typename T::DescribedBase>() + T::Describe([](std::string_view, auto own) { return own; });
}

/// The addresses of the described members, in the same order.
template <class T> constexpr auto Members()
{
    return []<auto... members>(MemberList<members...>)
    {
        return std::tuple{members...};
    }
    (ListMembers<T>());
}

template <class T> inline constexpr std::size_t MEMBER_COUNT = decltype(ListMembers<T>())::COUNT;

/// The names of the described members, in the order of Members.
template <class T> constexpr auto MemberNames()
{
    std::array<std::string_view, MEMBER_COUNT<T>> names{};
    if constexpr (!std::is_same_v<T, NoBase>)
    {
        const auto base = MemberNames<typename T::DescribedBase>();
        std::size_t i = std::copy(base.begin(), base.end(), names.begin()) - names.begin();
        std::string_view list = T::Describe([](std::string_view text, auto...) { return text; });
        for (; i < names.size(); ++i)
        {
            const auto comma = std::min(list.find(','), list.size());
            names[i] = list.substr(0, comma);
            list.remove_prefix(std::min(comma + 2, list.size()));
        }
    }
    return names;
}
