/*
 * Converts between an address and its text of host, colon and port, with ENet resolving and
 * printing the host.
 */
#include "engine/realtime/Address.h"

#include "engine/base/ParseNumber.h"

#include <enet/enet.h>

namespace Realtime
{
std::optional<Address> Address::Parse(const std::string& text)
{
    const auto colon = text.find(':');
    if (colon == 0 || colon == text.npos)
        return std::nullopt;

    ENetAddress address{};
    const auto port = ParseNumber<uint16_t>(text.substr(colon + 1));
    // The port is checked first, so a bad one costs no search for the host.
    if (!port || enet_address_set_host(&address, text.substr(0, colon).c_str()) != 0)
        return std::nullopt;
    return Address{address.host, *port};
}

std::string Address::ToText() const
{
    const ENetAddress address{Host, Port};
    // The literal's size includes the closing zero, so the longest IPv4 text just fits.
    char host[sizeof("255.255.255.255")] = "";
    enet_address_get_host_ip(&address, host, sizeof(host));
    return host + (":" + std::to_string(Port));
}
}
