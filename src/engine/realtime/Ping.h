#pragma once

#include "engine/realtime/AddressLookup.h"
#include "engine/realtime/UdpSocket.h"

namespace Realtime
{
/// Asks a host for a sign of life and measures how long it takes. Ending it gives up the answer.
class Ping
{
public:
    /// Sends the question to the host's echo port.
    Ping(const std::string& host, uint16_t port);

    /// Whether the host has answered.
    bool IsDone();

    /// How long the answer took; only once it is done.
    int32_t Milliseconds() const { return m_Milliseconds.value(); }

private:
    void Send();

    AddressLookup m_Host;
    UdpSocket m_Socket;
    int64_t m_Sent = 0; // last, in microseconds; 0 while the host's address isn't known
    std::optional<int32_t> m_Milliseconds;
};
}
