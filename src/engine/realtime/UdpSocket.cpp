/*
 * Wraps an ENet datagram socket that doesn't block: Receive returns at once, and AwaitDatagram
 * does the waiting for a group of sockets, by their handles. It doesn't tell which of them has
 * something, so Receive has to be asked of each.
 */
#include "engine/realtime/UdpSocket.h"

#include "engine/base/Errors.h"

#include <array>
#include <enet/enet.h>
#include <poll.h>

namespace Realtime
{
// 65536 bytes, more than the 16-bit length of UDP allows, so no datagram is cut short.
static constexpr std::size_t LARGEST_DATAGRAM = 1 << 16;

UdpSocket::UdpSocket(const Address& address) : m_Socket(enet_socket_create(ENET_SOCKET_TYPE_DATAGRAM))
{
    const ENetAddress place{address.Host, address.Port};
    if (enet_socket_bind(m_Socket, &place) != 0 || enet_socket_set_option(m_Socket, ENET_SOCKOPT_NONBLOCK, 1) != 0)
    {
        // The destructor doesn't run when a constructor throws, so the socket is closed here.
        enet_socket_destroy(m_Socket);
        throw InvalidOperation("No socket can be opened at " + address.ToText());
    }
}

UdpSocket::~UdpSocket()
{
    enet_socket_destroy(m_Socket);
}

Address UdpSocket::OwnAddress() const
{
    ENetAddress address{};
    enet_socket_get_address(m_Socket, &address);
    return {address.host, address.port};
}

void UdpSocket::Send(const Address& to, std::span<const uint8_t> data)
{
    const ENetAddress address{to.Host, to.Port};
    const ENetBuffer buffer{const_cast<uint8_t*>(data.data()), data.size()};
    enet_socket_send(m_Socket, &address, &buffer, 1);
}

std::optional<Datagram> UdpSocket::Receive()
{
    static thread_local std::array<uint8_t, LARGEST_DATAGRAM> data; // marking it on the stack takes a sanitizer long
    ENetBuffer buffer{data.data(), data.size()};
    ENetAddress from{};
    const int size = enet_socket_receive(m_Socket, &from, &buffer, 1);
    // An empty datagram, with size 0, counts as none too.
    if (size <= 0)
        return std::nullopt;
    return Datagram{{from.host, from.port}, Bytes(data.begin(), data.begin() + size)};
}

void AwaitDatagram(std::span<const int> sockets, std::chrono::milliseconds patience)
{
    std::vector<pollfd> watched;
    for (const int socket : sockets)
        watched.push_back({socket, POLLIN, 0});
    // As poll has it, a negative patience waits without limit.
    poll(watched.data(), watched.size(), static_cast<int>(patience.count()));
}
}
