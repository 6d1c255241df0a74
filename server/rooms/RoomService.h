#pragma once

#include "server/rooms/DatagramRelay.h"
#include "server/rooms/MasterServer.h"
#include "server/rooms/NameServer.h"

#include <list>
#include <mutex>
#include <thread>

/// The room service in miniature: a name server, and for each region a master server, a game server and an echo that
/// answers pings. It runs in a thread of its own for as long as it lives.
class RoomService
{
public:
    explicit RoomService(RoomServiceSettings settings);

    /// Where clients find the name server.
    std::string NameServerAddress() const { return m_NameServerAddress.ToText(); }

    /// The regions, with the addresses of their master servers.
    const std::vector<Realtime::Region>& Regions() const { return m_Regions; }

    /// The port at which the host of every region answers pings.
    uint16_t EchoPort() const { return m_Settings.EchoPort; }

    /// Says what goes wrong from now on.
    void SetFaults(Faults faults);

private:
    /// The answer to a ping, which waits for its time.
    struct Echo
    {
        Realtime::UdpSocket* Socket;
        Realtime::Address To;
        std::vector<uint8_t> Data;
        std::chrono::steady_clock::time_point Due;
    };

    /// Opens the port at which every region answers pings. What is free for one may be taken for the next: then it
    /// tries others, unless a certain one is asked for.
    void OpenEchoes();
    void OpenRegion(const RoomServiceSettings::Region& region);

    /// Where a server listens that clients shall find at a host and port.
    Realtime::Address Inner(const std::string& host, uint16_t port) const;

    /// Where clients find a server, given where it listens.
    Realtime::Address Publish(const Realtime::Address& inner, uint16_t port);

    Faults CurrentFaults();
    void Run(const std::stop_token& end);
    void AnswerPings();

    RoomServiceSettings m_Settings;
    std::vector<Realtime::Region> m_Regions;
    std::list<GameServer> m_GameServers;
    std::list<MasterServer> m_MasterServers;
    std::list<Realtime::UdpSocket> m_Echoes;
    std::list<Echo> m_DueEchoes;
    std::list<DatagramRelay> m_Relays;
    std::optional<NameServer> m_NameServer;
    Realtime::Address m_NameServerAddress;
    std::mutex m_Mutex;
    Faults m_Faults;
    std::jthread m_Thread;
};
