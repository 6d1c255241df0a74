#include "engine/base/Enumeration.h"

#include <strings.h>

std::optional<int64_t> FindEnumValue(std::span<const EnumEntry> entries, std::string_view name, bool ignoreCase)
{
    const auto isNamed = [&](const EnumEntry& entry) {
        return entry.Name == name || (ignoreCase && entry.Name.size() == name.size() &&
                                      strncasecmp(entry.Name.data(), name.data(), name.size()) == 0);
    };
    const auto found = std::ranges::find_if(entries, isNamed);
    return found == entries.end() ? std::nullopt : std::optional(found->Value);
}

std::string FindEnumName(std::span<const EnumEntry> entries, int64_t value)
{
    const auto found = std::ranges::find(entries, value, &EnumEntry::Value);
    return found == entries.end() ? std::to_string(value) : std::string(found->Name);
}
