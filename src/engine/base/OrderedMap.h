#pragma once

#include "engine/base/Errors.h"
#include "engine/base/Format.h"

#include <list>
#include <unordered_map>

/// A map that keeps its entries in the order in which they were added, each at its place in memory until it is erased.
/// Members that other containers have too are named as there, for code that takes any of them.
template <class Key, class Value> class OrderedMap
{
    using Entries = std::list<std::pair<const Key, Value>>;

public:
    using key_type = Key;
    using mapped_type = Value;
    /// What entries are looked up by: the key itself, or any text.
    using KeyView = std::conditional_t<std::is_same_v<Key, std::string>, std::string_view, Key>;

    OrderedMap() = default;

    OrderedMap(std::initializer_list<std::pair<const Key, Value>> entries)
    {
        for (const auto& [key, value] : entries)
            Insert(key, value);
    }

    OrderedMap(const OrderedMap& other)
    {
        for (const auto& [key, value] : other)
            Add(key, value);
    }

    OrderedMap(OrderedMap&& other) noexcept { Swap(other); }

    OrderedMap& operator=(OrderedMap other) noexcept
    {
        Swap(other);
        return *this;
    }

    /// The value under the key, or null.
    Value* Find(const KeyView& key)
    {
        const auto found = m_Index.find(key);
        return found == m_Index.end() ? nullptr : &found->second->second;
    }

    const Value* Find(const KeyView& key) const { return const_cast<OrderedMap*>(this)->Find(key); }

    /// The value under the key; raises MissingKey when there is none.
    Value& At(const KeyView& key)
    {
        if (auto* value = Find(key))
            return *value;
        throw MissingKey("There is no entry with the key " + NameOf(key));
    }

    const Value& At(const KeyView& key) const { return const_cast<OrderedMap*>(this)->At(key); }

    /// The value under the key; an empty one is added when there is none.
    Value& operator[](const KeyView& key)
    {
        auto* value = Find(key);
        return value ? *value : Add(Key(key), Value());
    }

    /// Adds an entry; raises ArgumentError when the key is taken.
    Value& Insert(Key key, Value value)
    {
        if (Contains(key))
            throw ArgumentError("key", "There already is an entry with the key " + NameOf(key));
        return Add(std::move(key), std::move(value));
    }

    /// Removes the entry with the key; false when there is none.
    bool Erase(const KeyView& key)
    {
        const auto found = m_Index.find(key);
        if (found == m_Index.end())
            return false;
        const auto entry = found->second;
        m_Index.erase(found);
        m_Entries.erase(entry);
        return true;
    }

    /// Whether there is an entry with the key.
    bool Contains(const KeyView& key) const { return m_Index.contains(key); }

    std::size_t size() const { return m_Entries.size(); }
    bool empty() const { return m_Entries.empty(); }
    void clear() { *this = {}; }
    auto begin() { return m_Entries.begin(); }
    auto end() { return m_Entries.end(); }
    auto begin() const { return m_Entries.begin(); }
    auto end() const { return m_Entries.end(); }

private:
    /// Differs from run to run, so that nobody can send keys that all fall into one bucket.
    struct Hash
    {
        std::size_t operator()(const KeyView& key) const
        {
            static const char s_Somewhere = 0;
            const auto salted = std::hash<KeyView>()(key) ^ reinterpret_cast<uintptr_t>(&s_Somewhere);
            const uint64_t mixed = salted * 0x9E3779B97F4A7C15u;
            return mixed ^ mixed >> 32;
        }
    };

    static std::string NameOf(const KeyView& key)
    {
        if constexpr (std::is_constructible_v<FormatArgument, KeyView>)
            return Format("\"{0}\"", key);
        else
            return "given";
    }

    Value& Add(Key key, Value value)
    {
        m_Entries.emplace_back(std::move(key), std::move(value));
        const auto entry = std::prev(m_Entries.end());
        m_Index.emplace(entry->first, entry);
        return entry->second;
    }

    void Swap(OrderedMap& other) noexcept
    {
        m_Entries.swap(other.m_Entries);
        m_Index.swap(other.m_Index);
    }

    Entries m_Entries;
    std::unordered_map<KeyView, typename Entries::iterator, Hash> m_Index; // views of the entries' own keys
};
