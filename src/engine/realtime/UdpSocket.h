#pragma once

#include "engine/realtime/Address.h"
#include "engine/realtime/Value.h"

#include <chrono>
#include <span>

namespace Realtime
{
/// A datagram that has come.
struct Datagram
{
    Address From;
    Bytes Data;
};

/// Sends and receives single datagrams, which may be lost on the way.
class UdpSocket
{
public:
    /// Listens at an address, or on any free port.
    explicit UdpSocket(const Address& address = {});
    ~UdpSocket();
    UdpSocket(const UdpSocket&) = delete;
    UdpSocket& operator=(const UdpSocket&) = delete;

    /// Where others reach the socket.
    Address OwnAddress() const;

    /// The system's handle of the socket.
    int Handle() const { return m_Socket; }

    /// Sends a datagram.
    void Send(const Address& to, std::span<const uint8_t> data);

    /// The next datagram that has come, or none.
    std::optional<Datagram> Receive();

private:
    int m_Socket;
};

/// Waits until something has come to one of the sockets with these handles, or for too long.
void AwaitDatagram(std::span<const int> sockets, std::chrono::milliseconds patience);
}
