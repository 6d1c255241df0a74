#pragma once

#include "engine/base/Type.h"

#include <mutex>
#include <string>
#include <unordered_map>
#include <vector>

/// The keys under which the members of records stand in JSON.
class JsonKeys
{
public:
    /// A member whose key doesn't follow from its name; the record is the one that lists it, without its namespace.
    struct Exception
    {
        std::string_view Record;
        std::string_view Member;
        std::string_view Key;
    };

    /// Every member stands under its own name.
    static const JsonKeys NAMES;

    /// Every member stands under its name in small letters with "_" between the words, but for the exceptions.
    explicit JsonKeys(std::vector<Exception> exceptions);

    /// The keys of a record's fields, in their order.
    const std::vector<std::string>& Of(const Type& record) const;

private:
    JsonKeys() = default;

    std::string KeyOf(const Field& field) const;

    std::optional<std::vector<Exception>> m_Exceptions; // none when members stand under their own names
    mutable std::mutex m_Mutex;
    mutable std::unordered_map<const Type*, std::vector<std::string>> m_Known;
};
