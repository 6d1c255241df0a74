#pragma once

#include "engine/base/Errors.h"

#include <algorithm>
#include <cstdint>
#include <deque>
#include <iterator>
#include <span>

/// A list of fixed capacity: an item added to a full one drives out the oldest.
template <class T> class CircularBuffer
{
public:
    /// Goes from the oldest item to the newest. Going on after a change of the buffer is an error, unless it has come
    /// to the end.
    class Iterator
    {
    public:
        using value_type = T;
        using difference_type = std::ptrdiff_t;

        explicit Iterator(const CircularBuffer& buffer) : m_Buffer(&buffer), m_Version(buffer.m_Version) {}

        const T& operator*() const { return (*m_Buffer)[m_Index]; }

        Iterator& operator++()
        {
            ++m_Index;
            if (*this != std::default_sentinel && m_Version != m_Buffer->m_Version)
                throw InvalidOperation("Collection changed");
            return *this;
        }

        void operator++(int) { ++*this; }
        bool operator==(std::default_sentinel_t) const { return m_Index >= m_Buffer->Count(); }

    private:
        const CircularBuffer* m_Buffer;
        int64_t m_Version;
        int m_Index = 0;
    };

    explicit CircularBuffer(int capacity) : m_Capacity(capacity)
    {
        if (capacity < 1)
            throw ArgumentError("capacity", "Must be greater than zero");
    }

    /// Adds an item as the newest.
    void Add(T item) { Insert(Count(), std::move(item)); }

    /// Puts an item before the one at an index, or at the end. In a full buffer that drives out the newest item, or at
    /// the end the oldest.
    void Insert(int index, T item)
    {
        CheckIndex(index, Count());
        if (Count() == m_Capacity && index == m_Capacity)
        {
            m_Items.pop_front();
            --index;
        }
        else if (Count() == m_Capacity)
            m_Items.pop_back();
        m_Items.insert(m_Items.begin() + index, std::move(item));
        ++m_Version;
    }

    /// Writing at an index puts the item there as Insert does; it replaces none.
    void SetItem(int index, T item) { Insert(index, std::move(item)); }

    /// Removes the item at an index.
    void RemoveAt(int index)
    {
        CheckIndex(index, Count() - 1);
        m_Items.erase(m_Items.begin() + index);
        ++m_Version;
    }

    /// Removes the first item that equals this one; false when there is none.
    bool Remove(const T& item)
    {
        const int index = IndexOf(item);
        if (index >= 0)
            RemoveAt(index);
        return index >= 0;
    }

    /// Removes all items.
    void Clear()
    {
        m_Items.clear();
        ++m_Version;
    }

    /// The index of the first item that equals this one, or -1.
    int IndexOf(const T& item) const
    {
        const auto found = std::ranges::find(m_Items, item);
        return found == m_Items.end() ? -1 : static_cast<int>(found - m_Items.begin());
    }

    /// Whether an item equals this one.
    bool Contains(const T& item) const { return IndexOf(item) >= 0; }

    /// Writes the items into an array from one of its positions on.
    void CopyTo(std::span<T> array, int arrayIndex) const
    {
        for (const auto& item : *this)
        {
            if (arrayIndex < 0 || static_cast<std::size_t>(arrayIndex) >= array.size())
                throw IndexOutOfRange("The array has no position " + std::to_string(arrayIndex));
            array[arrayIndex++] = item;
        }
    }

    /// How many items it can hold.
    int Capacity() const { return m_Capacity; }

    /// How many items it holds.
    int Count() const { return static_cast<int>(m_Items.size()); }

    /// The item at an index, from 0 for the oldest.
    const T& operator[](int index) const
    {
        CheckIndex(index, Count() - 1);
        return m_Items[index];
    }

    Iterator begin() const { return Iterator(*this); }
    std::default_sentinel_t end() const { return {}; }

private:
    static void CheckIndex(int index, int last)
    {
        if (index < 0 || index > last)
            throw IndexOutOfRange("The buffer has no index " + std::to_string(index));
    }

    std::deque<T> m_Items; // the oldest first
    int m_Capacity;
    int64_t m_Version = 0; // of the content, for those who go through it
};
