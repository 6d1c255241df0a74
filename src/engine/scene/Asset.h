#pragma once

#include "engine/base/Ref.h"

#include <memory>

/// Data that ships with the game and is shared by all that use it. An empty one is an error when used.
template <class T> class Asset
{
public:
    Asset() = default;
    Asset(std::nullptr_t) {}
    Asset(std::shared_ptr<const T> data) : m_Data(std::move(data)) {}

    explicit operator bool() const { return m_Data != nullptr; }
    const T* operator->() const { return &**this; }
    const T& operator*() const
    {
        if (!m_Data) [[unlikely]]
            ThrowEmptyReference(TypeName<T>());
        return *m_Data;
    }
    bool operator==(const Asset&) const = default;

private:
    std::shared_ptr<const T> m_Data;
};
