#include "engine/base/Type.h"

#include "engine/base/TypeOf.h"

#include <cstring>

const Handler* Type::FindHandler(std::string_view name) const
{
    const auto found = std::ranges::find(Handlers, name, &Handler::Name);
    return found == Handlers.end() ? nullptr : &*found;
}

int64_t ReadInteger(const Type& type, const void* value)
{
    uint64_t bits = 0;
    std::memcpy(&bits, value, type.Size); // the least byte comes first on every machine that the game runs on
    const int unused = 64 - 8 * type.Size;
    return type.IsSigned ? static_cast<int64_t>(bits << unused) >> unused : static_cast<int64_t>(bits);
}

bool WriteInteger(const Type& type, void* value, int64_t number)
{
    if (ReadInteger(type, &number) != number)
        return false;
    std::memcpy(value, &number, type.Size);
    return true;
}

std::shared_ptr<void> Share(void* value, void (*destroy)(void*))
{
    return {value, destroy};
}

void MemberLists::Add(const Field& field)
{
    Fields.push_back(field);
}

void MemberLists::Add(const Handler& handler)
{
    Handlers.push_back(handler);
}
