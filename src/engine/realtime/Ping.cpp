#include "engine/realtime/Ping.h"

#include <algorithm>
#include <cstring>
#include <linux/sockios.h>
#include <sys/ioctl.h>
#include <sys/time.h>

namespace Realtime
{
static constexpr int64_t PATIENCE = 300'000; // microseconds for an answer, before the question is sent again

static int64_t ToMicroseconds(const timeval& time)
{
    return time.tv_sec * 1'000'000LL + time.tv_usec;
}

/// When the socket's last datagram came, however late it was looked for.
static int64_t ReceiveTime(const UdpSocket& socket)
{
    timeval time{};
    ioctl(socket.Handle(), SIOCGSTAMP, &time);
    return ToMicroseconds(time);
}

Ping::Ping(const std::string& host, uint16_t port) : m_Host(host + ":" + std::to_string(port))
{
    ReceiveTime(m_Socket); // the system notes the times only for those who have asked
    Send();
}

/// Asks once the host is found, and again when the question or the answer seems to be lost.
void Ping::Send()
{
    timeval now{};
    gettimeofday(&now, nullptr);
    if (!m_Host.IsDone() || ToMicroseconds(now) - m_Sent < PATIENCE)
        return;
    m_Sent = ToMicroseconds(now);
    if (const auto& address = m_Host.Result())
        m_Socket.Send(*address, {reinterpret_cast<const uint8_t*>(&m_Sent), sizeof(m_Sent)});
}

bool Ping::IsDone()
{
    if (m_Milliseconds)
        return true;
    Send();
    if (const auto answer = m_Socket.Receive(); answer && answer->Data.size() == sizeof(m_Sent))
    {
        int64_t asked = 0; // the host gives back what it was sent
        std::memcpy(&asked, answer->Data.data(), sizeof(asked));
        m_Milliseconds = static_cast<int32_t>(std::max<int64_t>(0, ReceiveTime(m_Socket) - asked) / 1000);
    }
    return m_Milliseconds.has_value();
}
}
