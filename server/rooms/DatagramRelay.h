#pragma once

#include "engine/realtime/UdpSocket.h"
#include "server/rooms/Faults.h"

#include <deque>
#include <random>

/// Stands before a server and carries its datagrams to and fro, as badly as the faults say.
class DatagramRelay
{
public:
    /// Clients reach the server at the relay's own address.
    DatagramRelay(const Realtime::Address& own, const Realtime::Address& server);

    Realtime::Address OwnAddress() const { return m_Door.OwnAddress(); }

    /// Carries what has come since the last time.
    void Run(const Faults& faults);

private:
    struct Parcel
    {
        double Due; // in real seconds
        Realtime::UdpSocket* Socket;
        Realtime::Address To;
        Realtime::Bytes Data;
    };

    void Post(Parcel parcel, const Faults& faults);

    Realtime::UdpSocket m_Door;
    const Realtime::Address m_Server;
    std::map<Realtime::Address, Realtime::UdpSocket> m_Clients; // one socket each, by which the server tells them apart
    std::deque<Parcel> m_UnderWay;
    std::minstd_rand m_Random;
};
