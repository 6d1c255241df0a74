#pragma once

#include "engine/base/Describe.h"
#include "engine/realtime/Codes.h"
#include "engine/realtime/Value.h"

#include <optional>

// Described records travel as tables of their members by name, so that both sides may know members that the other
// doesn't.

namespace Realtime
{
/// The value that says a described record, a list, or whatever may be missing.
template <class T> Value ToValue(const T& content)
{
    if constexpr (std::is_constructible_v<Value, const T&>)
        return content;
    else if constexpr (DescribedClass<T>)
    {
        Properties table;
        [&]<std::size_t... i>(std::index_sequence<i...>)
        {
            (table.emplace(MemberNames<T>()[i], ToValue(content.*std::get<i>(Members<T>()))), ...);
        }
        (std::make_index_sequence<MEMBER_COUNT<T>>());
        return table;
    }
    else if constexpr (requires { content.has_value(); })
        return content ? ToValue(*content) : Value();
    else
    {
        ValueList list;
        for (const auto& each : content)
            list.push_back(ToValue(each));
        return list;
    }
}

/// Takes over what a value says; what is missing in it or of another kind stays as it is.
template <class T> void FromValue(const Value& value, T& target)
{
    if constexpr (std::is_enum_v<T>)
    {
        if (const auto* number = std::get_if<int32_t>(&value))
            target = static_cast<T>(*number);
    }
    else if constexpr (std::is_constructible_v<Value, const T&>)
    {
        if (const auto* content = std::get_if<T>(&value))
            target = *content;
    }
    else if constexpr (DescribedClass<T>)
    {
        const auto* table = std::get_if<Properties>(&value);
        const auto read = [&](std::string_view name, auto& member) {
            if (const auto found = table->find(name); found != table->end())
                FromValue(found->second, member);
        };
        [&]<std::size_t... i>(std::index_sequence<i...>)
        {
            if (table)
                (read(MemberNames<T>()[i], target.*std::get<i>(Members<T>())), ...);
        }
        (std::make_index_sequence<MEMBER_COUNT<T>>());
    }
    else if constexpr (requires { target.has_value(); })
    {
        if (!value.IsEmpty())
            FromValue(value, target.emplace());
    }
    else if (const auto* list = std::get_if<ValueList>(&value))
        for (const auto& each : *list)
            FromValue(each, target.emplace_back());
}

/// The record or list that a message holds under a code; an empty one when there is none.
template <class T> T ReadRecord(const Parameters& parameters, uint8_t code = ParameterCode::Record)
{
    T record{};
    if (const auto found = parameters.find(code); found != parameters.end())
        FromValue(found->second, record);
    return record;
}
}
