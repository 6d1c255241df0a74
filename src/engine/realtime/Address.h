#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>

namespace Realtime
{
/// Where datagrams go to and come from.
struct Address
{
    uint32_t Host = 0; ///< as it travels
    uint16_t Port = 0; ///< 0 listens on a free one

    /// The address that a text such as `127.0.0.1:5055` names, or none. A host's name can take seconds: see
    /// AddressLookup.
    static std::optional<Address> Parse(const std::string& text);

    std::string ToText() const;
    auto operator<=>(const Address&) const = default;
};
}
