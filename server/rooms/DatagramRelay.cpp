#include "server/rooms/DatagramRelay.h"

#include <chrono>

using namespace Realtime;

/// The real time, which the network keeps even when the engine's clock is held.
static double Now()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

DatagramRelay::DatagramRelay(const Address& own, const Address& server) : m_Door(own), m_Server(server) {}

void DatagramRelay::Run(const Faults& faults)
{
    while (auto datagram = m_Door.Receive())
    {
        auto& socket = m_Clients.try_emplace(datagram->From, Address{m_Server.Host, 0}).first->second;
        Post({Now() + faults.Delay, &socket, m_Server, std::move(datagram->Data)}, faults);
    }
    for (auto& [client, socket] : m_Clients)
        while (auto datagram = socket.Receive())
            Post({Now() + faults.Delay, &m_Door, client, std::move(datagram->Data)}, faults);

    for (; !m_UnderWay.empty() && m_UnderWay.front().Due <= Now(); m_UnderWay.pop_front())
        m_UnderWay.front().Socket->Send(m_UnderWay.front().To, m_UnderWay.front().Data);
}

void DatagramRelay::Post(Parcel parcel, const Faults& faults)
{
    if (!std::bernoulli_distribution(faults.Loss)(m_Random))
        m_UnderWay.push_back(std::move(parcel));
}
