#pragma once

#include "engine/base/Errors.h"

#include <algorithm>
#include <iterator>
#include <vector>

/// A queue that keeps the latest few items: when it is full, a new one drives out the oldest. Its memory never grows.
template <class T> class LimitedQueue
{
public:
    /// Goes from the oldest item to the newest, by position in what the queue holds at each step.
    class Iterator
    {
    public:
        using value_type = T;
        using difference_type = std::ptrdiff_t;

        explicit Iterator(const LimitedQueue& queue) : m_Queue(&queue) {}

        const T& operator*() const { return (*m_Queue)[m_Index]; }
        Iterator& operator++() { return ++m_Index, *this; }
        void operator++(int) { ++m_Index; }
        bool operator==(std::default_sentinel_t) const { return m_Index >= m_Queue->Count(); }

    private:
        const LimitedQueue* m_Queue;
        int m_Index = 0;
    };

    /// Makes a queue of a fixed capacity.
    explicit LimitedQueue(int capacity) : LimitedQueue(capacity, capacity, capacity) { m_IsFixed = true; }

    /// Makes a queue whose capacity can change between two limits.
    LimitedQueue(int capacity, int minimumCapacity, int maximumCapacity)
        : m_Capacity(capacity)
        , m_MinimumCapacity(minimumCapacity)
    {
        if (minimumCapacity < 1 || capacity < minimumCapacity || maximumCapacity < capacity)
            throw ArgumentError("capacity", "Must be greater than zero and within its limits");
        m_Slots.resize(maximumCapacity);
    }

    /// Adds an item as the newest.
    void Enqueue(T item)
    {
        if (m_Count == m_Capacity)
            Dequeue();
        m_Slots[SlotOf(m_Count++)] = std::move(item);
    }

    /// Removes the oldest item and hands it out.
    T Dequeue()
    {
        if (m_Count == 0)
            throw InvalidOperation("The queue is empty");
        T& oldest = m_Slots[m_Oldest];
        m_Oldest = SlotOf(1);
        --m_Count;
        return std::move(oldest);
    }

    /// Lets the queue hold one item more, up to its limit.
    void IncreaseCapacity()
    {
        CheckVariable();
        m_Capacity = std::min<int>(m_Capacity + 1, m_Slots.size());
    }

    /// Lets the queue hold one item less, down to its limit. A full one loses its oldest item even there.
    void DecreaseCapacity()
    {
        CheckVariable();
        if (m_Count == m_Capacity)
            Dequeue();
        m_Capacity = std::max(m_Capacity - 1, m_MinimumCapacity);
    }

    /// Removes all items.
    void Clear() { m_Count = 0; }

    /// How many items it holds.
    int Count() const { return m_Count; }

    /// How many items it can hold now.
    int Capacity() const { return m_Capacity; }

    /// The item at a position, from 0 for the oldest.
    const T& operator[](int index) const
    {
        if (index < 0 || index >= m_Count)
            throw IndexOutOfRange("The queue has no item " + std::to_string(index));
        return m_Slots[SlotOf(index)];
    }

    Iterator begin() const { return Iterator(*this); }
    std::default_sentinel_t end() const { return {}; }

private:
    int SlotOf(int index) const { return (m_Oldest + index) % static_cast<int>(m_Slots.size()); }

    void CheckVariable() const
    {
        if (m_IsFixed)
            throw InvalidOperation("The capacity of this queue is fixed");
    }

    std::vector<T> m_Slots; // a ring, as long as the largest capacity
    int m_Oldest = 0;
    int m_Count = 0;
    int m_Capacity;
    int m_MinimumCapacity;
    bool m_IsFixed = false;
};
