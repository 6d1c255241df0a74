#include "engine/realtime/AddressLookup.h"

#include <thread>

namespace Realtime
{
/// Whether a text doesn't begin with a number's digits and points.
static bool StartsWithName(const std::string& text)
{
    const auto port = text.find(':');
    return port != text.npos && text.find_first_not_of("0123456789.") < port;
}

AddressLookup::AddressLookup(const std::string& text) : m_HasName(StartsWithName(text))
{
    std::packaged_task<std::optional<Address>()> search([text] { return Address::Parse(text); });
    m_Result = search.get_future();
    if (m_HasName)
        std::thread(std::move(search)).detach(); // may go on for longer than anybody is interested
    else
        search();
}

bool AddressLookup::IsDone() const
{
    return m_Result.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}
}
