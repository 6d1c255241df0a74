#include "engine/realtime/Address.h"

#include <charconv>
#include <enet/enet.h>

namespace Realtime
{
std::optional<Address> Address::Parse(const std::string& text)
{
    const auto colon = text.find(':');
    if (colon == 0 || colon == text.npos)
        return std::nullopt;

    ENetAddress address{};
    const char* const end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data() + colon + 1, end, address.port);
    if (error != std::errc() || stop != end || enet_address_set_host(&address, text.substr(0, colon).c_str()) != 0)
        return std::nullopt;
    return Address{address.host, address.port};
}

std::string Address::ToText() const
{
    const ENetAddress address{Host, Port};
    char host[sizeof("255.255.255.255")] = "";
    enet_address_get_host_ip(&address, host, sizeof(host));
    return host + (":" + std::to_string(Port));
}
}
