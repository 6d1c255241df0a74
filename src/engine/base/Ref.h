#pragma once

#include "engine/base/Referable.h"
#include "engine/base/TypeName.h"

#include <concepts>
#include <functional>
#include <string_view>

/// Raises EmptyReference for a reference to an object of this type.
[[noreturn]] void ThrowEmptyReference(std::string_view type);

template <class Derived, class Base>
concept KindOf = std::convertible_to<Derived*, Base*>;

/// A reference to an object that it doesn't own: empty once the object is destroyed, and an error when used empty.
template <class T> class Ref
{
public:
    Ref() = default;

    Ref(std::nullptr_t) {}

    Ref(T* object) : m_Object(object), m_Life(object ? object->Life() : LifeId{}) {}

    template <KindOf<T> Derived> Ref(const Ref<Derived>& other) : m_Object(other.m_Object), m_Life(other.m_Life) {}

    /// Whether the object is there.
    explicit operator bool() const { return Referable::IsAlive(m_Life); }

    /// Whether an object was given, also when it has been destroyed since.
    bool WasGiven() const { return m_Object != nullptr; }

    /// The object, or null when empty.
    T* Get() const { return *this ? m_Object : nullptr; }

    T* operator->() const { return &**this; }

    T& operator*() const
    {
        if (!*this) [[unlikely]]
            ThrowEmptyReference(TypeName<T>());
        return *m_Object;
    }

    /// The same object as one of another class, or empty when it isn't one.
    template <class Other> Ref<Other> As() const
    {
        Ref<Other> other;
        other.m_Object = dynamic_cast<Other*>(Get());
        other.m_Life = other.m_Object ? m_Life : LifeId{};
        return other;
    }

    /// The life of the object that is followed.
    LifeId Life() const { return m_Life; }

    /// Whether both follow the same object, destroyed or not.
    template <class Other> bool operator==(const Ref<Other>& other) const { return m_Life == other.Life(); }

    /// Whether this object is followed and there; null asks for an empty reference.
    bool operator==(const T* object) const { return Get() == object; }

    bool operator==(std::nullptr_t) const { return !*this; }

private:
    template <class Other> friend class Ref;

    T* m_Object = nullptr;
    LifeId m_Life;
};

/// Lets references be keys, also after their objects are gone.
template <class T> struct std::hash<Ref<T>>
{
    std::size_t operator()(const Ref<T>& reference) const
    {
        return std::hash<uint64_t>()(uint64_t{reference.Life().Life} << 32 | reference.Life().Place);
    }
};

/// A reference that also ends when its object goes back to the pool it came from.
template <class T> class Lease
{
public:
    Lease() = default;

    Lease(const Ref<T>& object) : m_Object(object), m_Leases(object ? object->Leases() : 0) {}

    Lease(T* object) : Lease(Ref<T>(object)) {}

    /// Whether the object is there and hasn't changed hands.
    explicit operator bool() const { return m_Object && m_Object->Leases() == m_Leases; }

    /// The object while the lease lasts, else an empty reference.
    Ref<T> Get() const { return *this ? m_Object : Ref<T>(); }

    T* operator->() const { return &*Get(); }

private:
    Ref<T> m_Object;
    uint32_t m_Leases = 0;
};
