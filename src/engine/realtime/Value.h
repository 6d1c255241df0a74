#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <variant>
#include <vector>

namespace Realtime
{
class Value;

/// Values under keys, as messages and properties carry them.
template <class Key> class Table : public std::map<Key, Value, std::less<>>
{
public:
    using std::map<Key, Value, std::less<>>::map;

    /// The value under the key when it is of this kind, else null.
    template <class T> const T* Find(const auto& key) const
    {
        const auto found = this->find(key);
        return found == this->end() ? nullptr : std::get_if<T>(&found->second);
    }

    /// The value under the key, or the default when there is none of this kind. Enumerations are numbers of 32 bits.
    template <class T> T Get(const auto& key, T otherwise = {}) const
    {
        using Kind = std::conditional_t<std::is_enum_v<T>, int32_t, T>;
        const auto* value = Find<Kind>(key);
        return value ? static_cast<T>(*value) : otherwise;
    }

    /// Takes over changes: each replaces the value under its key, and one without a value removes it.
    void Change(const Table& changes)
    {
        for (const auto& [key, value] : changes)
            if (value.IsEmpty())
                this->erase(key);
            else
                this->insert_or_assign(key, value);
    }
};

using Bytes = std::vector<uint8_t>;
using ValueList = std::vector<Value>;
using Parameters = Table<uint8_t>;     ///< what a message carries
using Properties = Table<std::string>; ///< what a room or a player has

using AnyValue =
    std::variant<std::monostate, bool, uint8_t, int32_t, float, std::string, Bytes, ValueList, Parameters, Properties>;

/// A value of one of the kinds that messages can carry; std::get and std::get_if take it.
class Value : public AnyValue
{
public:
    using AnyValue::AnyValue;

    /// An enumeration travels as its number.
    template <class T>
    requires std::is_enum_v<T> Value(T value) : AnyValue(static_cast<int32_t>(value)) {}

    /// Whether this is no value at all.
    bool IsEmpty() const { return index() == 0; }
};
}
