#include "server/rooms/RoomService.h"

#include "engine/base/Errors.h"

using namespace Realtime;

static constexpr std::chrono::milliseconds PATIENCE{4}; // with a silent network: matches go on meanwhile
static constexpr int MOST_TRIES = 50;                   // for a port that is free in all regions

RoomService::RoomService(RoomServiceSettings settings) : m_Settings(std::move(settings))
{
    OpenEchoes();
    for (const auto& region : m_Settings.Regions)
        OpenRegion(region);
    m_NameServer.emplace(m_Settings, Inner(m_Settings.Host, m_Settings.NameServerPort), m_Regions);
    m_NameServerAddress = Publish(m_NameServer->OwnAddress(), m_Settings.NameServerPort);
    m_Thread = std::jthread([this](const std::stop_token& end) { Run(end); });
}

void RoomService::OpenEchoes()
{
    const auto wish = m_Settings.EchoPort;
    for (int tries = wish == 0 ? MOST_TRIES : 1; tries > 0; --tries)
        try
        {
            for (const auto& region : m_Settings.Regions)
            {
                const auto& echo = m_Echoes.emplace_back(Inner(region.Host, m_Settings.EchoPort));
                m_Settings.EchoPort = Publish(echo.OwnAddress(), m_Settings.EchoPort).Port;
            }
            return;
        }
        catch (const InvalidOperation&)
        {
            if (tries == 1)
                throw;
            m_Echoes.clear();
            m_Relays.clear();
            m_Settings.EchoPort = wish;
        }
}

void RoomService::OpenRegion(const RoomServiceSettings::Region& region)
{
    const auto& game = m_GameServers.emplace_back(m_Settings, Inner(region.Host, 0));
    const auto gameAddress = Publish(game.OwnAddress(), 0).ToText();

    const auto masterPort = m_Settings.MasterServerPort;
    const auto& master = m_MasterServers.emplace_back(m_Settings, Inner(region.Host, masterPort), game, gameAddress);
    m_Regions.push_back({region.Code, Publish(master.OwnAddress(), masterPort).ToText()});
}

Address RoomService::Inner(const std::string& host, uint16_t port) const
{
    return Address::Parse(host + (m_Settings.HasFaultyNetwork ? ":0" : ":" + std::to_string(port))).value();
}

Address RoomService::Publish(const Address& inner, uint16_t port)
{
    return m_Settings.HasFaultyNetwork ? m_Relays.emplace_back(Address{inner.Host, port}, inner).OwnAddress() : inner;
}

void RoomService::SetFaults(Faults faults)
{
    const std::lock_guard lock(m_Mutex);
    m_Faults = std::move(faults);
}

Faults RoomService::CurrentFaults()
{
    const std::lock_guard lock(m_Mutex);
    return m_Faults;
}

void RoomService::Run(const std::stop_token& end)
{
    std::vector sockets{m_NameServer->Handle()};
    const auto watch = [&](const auto& servers) {
        for (const auto& each : servers)
            sockets.push_back(each.Handle());
    };
    watch(m_MasterServers);
    watch(m_GameServers);
    watch(m_Echoes);
    for (; !end.stop_requested(); AwaitDatagram(sockets, PATIENCE))
    {
        const auto faults = CurrentFaults();
        m_NameServer->Run(faults.Operations);
        for (auto& server : m_MasterServers)
            server.Run(faults.Operations);
        for (auto& server : m_GameServers)
            server.Run(faults.Operations);
        AnswerPings();
        for (auto& relay : m_Relays)
            relay.Run(faults);
    }
}

void RoomService::AnswerPings()
{
    const auto now = std::chrono::steady_clock::now();
    for (auto region = m_Settings.Regions.begin(); auto& socket : m_Echoes)
    {
        const auto due = now + std::chrono::milliseconds(region++->Distance);
        while (const auto ping = socket.Receive())
            m_DueEchoes.push_back({&socket, ping->From, {ping->Data.begin(), ping->Data.end()}, due});
    }

    for (const auto& echo : m_DueEchoes)
        if (echo.Due <= now)
            echo.Socket->Send(echo.To, echo.Data);
    std::erase_if(m_DueEchoes, [&](const Echo& echo) { return echo.Due <= now; });
}
