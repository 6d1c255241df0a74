#pragma once

#include "engine/base/Describe.h"
#include "engine/base/Enumeration.h"
#include "engine/base/Event.h"
#include "engine/base/Ref.h"
#include "engine/base/TypeName.h"

#include <memory>
#include <optional>
#include <span>

struct Type;

/// A described field of a record.
struct Field
{
    std::string_view Name;
    const Type& (*Holds)(); ///< the type of its value
    void* (*Address)(void* record);
    std::string_view Class; ///< the name of the class that lists it
};

/// A described member function that data may name as the answer to an event.
struct Handler
{
    std::string_view Name;
    std::span<const Type& (*const)()> Parameters;
    void (*Call)(void* record, void* const* arguments);
};

/// What the program knows at run time of a type of data, so that one reader and one writer per form serve all of them.
/// Operations that a kind doesn't have are null.
struct Type
{
    enum class Kind
    {
        Bool,
        Integer,
        Decimal,
        Text,
        Enumeration,
        Scalar,   ///< reads and writes itself as a text
        Optional, ///< at most one element; also a shared record, which may be missing
        List,
        Map, ///< elements under keys
        Record,
        Reference, ///< to an object of a scene
        Event,
        Opaque ///< nothing that data can hold
    };

    Kind Is = Kind::Opaque;
    std::string_view Name;
    uint8_t Size = 0; ///< in bytes, of numbers and enumerations
    bool IsSigned = false;
    std::shared_ptr<void> (*Make)() = nullptr; ///< a new value of the type
    void (*Assign)(void* to, const void* from) = nullptr;

    // Enumerations
    std::span<const EnumEntry> Entries{};

    // Scalars, and records that also have a text form
    bool (*FromText)(std::string_view text, void* value) = nullptr;
    std::string (*ToText)(const void* value) = nullptr;

    // Optionals, lists and maps; events can be cleared, too
    bool IsShared = false; ///< copies hold the same element
    const Type& (*Element)() = nullptr;
    const Type& (*Key)() = nullptr;
    void (*Clear)(void* container) = nullptr;
    void* (*Append)(void* container, const void* key) = nullptr; ///< the new element; the key counts for maps only
    void (*Each)(void* container, const std::function<void(const void* key, void* element)>& use) = nullptr;

    // Records
    std::span<const Field> Fields{};
    std::span<const Handler> Handlers{};

    // References
    Referable* (*Target)(const void* reference) = nullptr;
    bool (*Point)(void* reference, Referable* target) = nullptr; ///< false when the target is of another class

    // Events
    std::span<const Type& (*const)()> Parameters{};
    void (*Listen)(void* event, const Referable* owner, std::function<void(void* const* arguments)> listener) = nullptr;

    /// The handler of a record with this name, or null.
    const Handler* FindHandler(std::string_view name) const;
};

/// Reads a number or enumeration of any size.
int64_t ReadInteger(const Type& type, const void* value);

/// Writes a number or enumeration of any size; false, and nothing written, when it doesn't fit.
bool WriteInteger(const Type& type, void* value, int64_t number);

/// What is known of T at run time. Include engine/base/TypeOf.h to make it for a type of one's own.
template <class T> const Type& TypeOf();
