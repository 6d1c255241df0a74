#pragma once

#include "engine/base/Describe.h"
#include "engine/base/Enumeration.h"

/// The codes of all messages that an interface stands for, with their names: those of its methods without the prefix.
template <class Interface> constexpr auto MessageCodes(std::string_view prefix)
{
    const auto names = MemberNames<Interface>();
    std::array<EnumEntry, names.size()> codes{};
    for (std::size_t i = 0; i < codes.size(); ++i)
        codes[i] = {names[i].substr(prefix.size()), static_cast<int64_t>(Interface::FIRST_CODE + i)};
    return codes;
}
