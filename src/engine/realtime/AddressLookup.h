#pragma once

#include "engine/realtime/Address.h"

#include <future>

namespace Realtime
{
/// Finds the address that a text names, such as `127.0.0.1:5055` or `europe.example.com:5055`. A name can take seconds,
/// which nobody has to wait for.
class AddressLookup
{
public:
    explicit AddressLookup(const std::string& text);

    /// Whether the text holds a name. What else it holds is found at once.
    bool HasName() const { return m_HasName; }

    /// Whether the search is over.
    bool IsDone() const;

    /// The address, or none when nothing is called so; only once the search is over.
    const std::optional<Address>& Result() const { return m_Result.get(); }

private:
    bool m_HasName;
    std::shared_future<std::optional<Address>> m_Result;
};
}
