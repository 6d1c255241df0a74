#include "engine/realtime/AddressLookup.h"

#include <thread>

namespace Realtime
{
AddressLookup::AddressLookup(const std::string& text)
{
    std::packaged_task<std::optional<Address>()> search([text] { return Address::Parse(text); });
    m_Result = search.get_future();
    const auto port = text.find(':');
    const bool hasName = port != text.npos && text.find_first_not_of("0123456789.") < port;
    if (hasName)
        std::thread(std::move(search)).detach(); // may go on for longer than anybody is interested
    else
        search();
}

bool AddressLookup::IsDone() const
{
    return m_Result.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}
}
