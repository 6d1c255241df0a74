#include "engine/realtime/Ping.h"

#include <algorithm>
#include <linux/sockios.h>
#include <sys/ioctl.h>
#include <sys/time.h>

namespace Realtime
{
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
    SendOnceFound();
}

void Ping::SendOnceFound()
{
    if (m_Sent != 0 || !m_Host.IsDone())
        return;
    timeval now{};
    gettimeofday(&now, nullptr);
    m_Sent = ToMicroseconds(now);
    if (const auto& address = m_Host.Result())
        m_Socket.Send(*address, {reinterpret_cast<const uint8_t*>(&m_Sent), sizeof(m_Sent)});
}

bool Ping::IsDone()
{
    SendOnceFound();
    if (!m_Milliseconds && m_Socket.Receive())
        m_Milliseconds = static_cast<int32_t>(std::max<int64_t>(0, ReceiveTime(m_Socket) - m_Sent) / 1000);
    return m_Milliseconds.has_value();
}
}
