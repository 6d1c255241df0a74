#pragma once

#include "engine/base/Format.h"
#include "engine/realtime/RealtimeClient.h"
#include "server/rooms/HostedRoom.h"
#include "server/rooms/RoomService.h"

#include <gtest/gtest.h>
#include <list>
#include <unistd.h>

using namespace std::chrono_literals;
using Reports = std::vector<std::string>;

/// An address of this machine that no other test uses.
inline std::string Host(int number)
{
    return Format("127.{0}.{1}.{2}", 1 + getpid() % 250, getpid() / 250 % 250, number);
}

/// Free at all those addresses: the system gives higher ones to the clients of other tests.
constexpr uint16_t ECHO_PORT = 5057;

/// A client that writes down all that is reported to it.
class RecordingClient : public Realtime::RealtimeClient
{
public:
    RecordingClient(const RoomService& service, const std::string& user)
    {
        NameServerAddress = service.NameServerAddress();
        MasterServerAddress = service.Regions().front().Server;
        AuthValues = {user, {{"token", "secret of " + user}}};
        LocalPlayer.NickName = user;
        StateChanged.Add([this](Realtime::ClientState state) { m_Reports.push_back(EnumName(state)); });
        OnEvent.Add([this](const Realtime::EventData& event) {
            if (event.Code == Realtime::EventCode::PlayerCounts) // they come at any time
                return;
            m_Reports.push_back("event " + std::to_string(event.Code));
            m_Events.push_back(event);
        });
    }

    /// The reports since the last call.
    Reports TakeReports() { return std::exchange(m_Reports, {}); }

    /// Takes a good answer that no server has sent.
    void Overhear(uint8_t operation) { OnOperationResponse({operation, 0, {}}); }

    Reports m_Reports;
    std::vector<Realtime::EventData> m_Events;
    std::vector<Realtime::OperationResponse> m_Answers;
    std::vector<std::string> m_Problems;
    bool m_MakesRooms = true;

protected:
    void DebugReturn(LogType, const std::string& message) override { m_Problems.push_back(message); }

    void OnOperationResponse(const Realtime::OperationResponse& response) override
    {
        m_Answers.push_back(response);
        RealtimeClient::OnOperationResponse(response);
        m_Reports.push_back("answer " + std::to_string(response.Code) + (CurrentRoom() ? " in a room" : ""));
    }

    void OnStatusChanged(Realtime::StatusCode code) override
    {
        m_Reports.push_back(EnumName(code) + (CurrentRoom() ? " in a room" : ""));
        RealtimeClient::OnStatusChanged(code);
    }

    std::shared_ptr<Realtime::Room> CreateRoom(const std::string& name, const Realtime::Parameters& answer) override
    {
        m_Reports.push_back("room made");
        return m_MakesRooms ? RealtimeClient::CreateRoom(name, answer) : nullptr;
    }
};

/// Answers each code to all, with the same content under the next higher code.
class ParrotPlugin : public RoomPlugin
{
public:
    using RoomPlugin::RoomPlugin;

    void OnOperation(const Realtime::Player&, uint8_t code, const Realtime::Parameters& content) override
    {
        ++s_Operations;
        m_Room.SendToAll({static_cast<uint8_t>(code + 1), content});
    }

    static inline std::atomic<int> s_Operations = 0;
};

/// A room service for the test alone, and its clients.
class RoomServiceFixture : public testing::Test
{
protected:
    /// Starts the service; must come first.
    void Start()
    {
        m_Settings.Host = Host(1);
        m_Settings.Regions = {{"eu", Host(2)}, {"us", Host(3)}};
        m_Settings.EchoPort = ECHO_PORT;
        m_Settings.FilterKeys = {"C0", "C1"};
        m_Settings.LastPlayerCode = 18;
        m_Settings.Plugins["Parrot"] = [](HostedRoom& room) { return std::make_unique<ParrotPlugin>(room); };
        m_Settings.Authenticate = [](const Realtime::AuthenticationRequest& request) {
            return request.Credentials.Get<std::string>("token") == "secret of " + request.UserId;
        };
        m_Service.emplace(m_Settings);
    }

    /// A client that is ready on the master server.
    RecordingClient& Connect(const std::string& user)
    {
        auto& client = m_Clients.emplace_back(*m_Service, user);
        client.Connect();
        WaitFor([&] { return client.IsConnectedAndReady(); });
        client.TakeReports();
        return client;
    }

    /// A client that is in the room with this name, which is made if need be.
    RecordingClient& Enter(const std::string& user, const std::string& room,
                           const Realtime::RoomOptions& options = {.Plugins = {"Parrot"}, .PublishUserId = true})
    {
        auto& client = Connect(user);
        client.OpJoinOrCreateRoom(room, options);
        WaitFor([&] { return client.m_Events.size() >= 2; }); // the join, and the properties of the room
        client.m_Events.clear();
        client.TakeReports();
        return client;
    }

    /// Lets all arrive that a client is to hear, while it reports none of it.
    static void Gather(RecordingClient& client)
    {
        for (int i = 0; i < 20; ++i)
        {
            client.Peer->SendOutgoingCommands();
            std::this_thread::sleep_for(10ms);
        }
    }

    void RunFrame()
    {
        for (auto& client : m_Clients)
            client.Service();
        std::this_thread::sleep_for(1ms);
    }

    /// Runs frames until the condition holds, or for too long.
    void WaitFor(const std::function<bool()>& condition)
    {
        const auto deadline = std::chrono::steady_clock::now() + 20s;
        bool holds = condition();
        for (; !holds && std::chrono::steady_clock::now() < deadline; holds = condition())
            RunFrame();
        EXPECT_TRUE(holds);
    }

    RoomServiceSettings m_Settings;
    std::optional<RoomService> m_Service;
    std::list<RecordingClient> m_Clients;
};
