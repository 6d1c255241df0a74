#pragma once

#include "core/GameFixture.h"
#include "core/settings/Settings.h"
#include "engine/scene/Time.h"
#include "net/client/GameServerManager.h"
#include "net/protocol/CustomProperties.h"
#include "net/rooms/QuietRoom.h"
#include "server/RoomServiceFixture.h"
#include "web/cache/GameDataManager.h"
#include "web/records/Session.h"

/// The room service that the game's settings name. Of its two regions only eu answers pings.
class TestRegions
{
protected:
    TestRegions()
    {
        RoomServiceSettings settings;
        settings.Host = Host(1);
        settings.Regions = {{"us", Host(2)}, {"eu", Host(3)}};
        settings.EchoPort = ECHO_PORT;
        settings.FilterKeys = {"C0", "C1"};
        settings.LastPlayerCode = MEMBER_COUNT<IGameRoom>;
        settings.Authenticate = [](const Realtime::AuthenticationRequest& request) {
            const Realtime::Properties credentials{{"player_id", "me"}, {"session_token", "T0KEN"}};
            return request.UserId != "me" || (request.AppId == "game" && request.Credentials == credentials);
        };
        for (const auto* mode : {"Training", "Mayhem", "Unknown"})
            settings.Plugins[mode] = [](HostedRoom& room) { return std::make_unique<ParrotPlugin>(room); };
        m_Service.emplace(settings);
    }

    void AnswerPings()
    {
        while (const auto ping = m_Echo.Receive())
            m_Echo.Send(ping->From, ping->Data);
    }

    std::optional<RoomService> m_Service;
    Realtime::UdpSocket m_Echo{*Realtime::Address::Parse(Host(3) + ":0")};
};

/// The properties of a room for mayhem.
inline const Realtime::Properties MAYHEM{{CustomRoomProperties::GameMode, GameMode::Mayhem}};

/// Has a player logged in, and writes down what his requests to the room service are told.
class GameServerFixture : protected TestRegions, public GameFixture
{
protected:
    GameServerFixture()
        : GameFixture(Format("DeploymentSettings: {{NameServerAddress: '{0}', PingPort: {1}}}",
                             m_Service->NameServerAddress(), m_Echo.OwnAddress().Port))
    {
        Settings::SetAppConfig(std::make_shared<Models::AppConfig>(Models::AppConfig{.GameCloudAppId = "game"}));
        GameDataManager::PlayerId = "me";
        GameDataManager::SessionToken = "T0KEN";
        for (const auto* mode : {"Training", "Mayhem"})
            BaseGameRoom::Register(mode, std::make_shared<QuietRoom, std::string, uint32_t>);
        Manager().Initialize();
        Client().Region = "eu";
    }

    static GameServerManager& Manager() { return *GameServerManager::Instance(); }
    static GameClient& Client() { return *Manager().GameClient(); }

    void Note(const std::string& report) { m_Reports.push_back(report); }

    /// Callbacks that write down what they are told.
    RequestCallbacks Notes()
    {
        return {.OnSuccess = [this] { Note("success"); },
                .OnFailure = [this] { Note("failure"); },
                .OnDisconnect = [this](Realtime::DisconnectCause cause) { Note(EnumName(cause)); }};
    }
    RoomCallbacks RoomNotes()
    {
        return {.OnRoomEntered = [this](const Realtime::Room&) { Note("entered"); },
                .OnRoomEnterFailed = [this](RoomEnterFailureCause cause) { Note("failed: " + EnumName(cause)); },
                .OnDisconnect = Notes().OnDisconnect};
    }

    /// Makes one of the requests, by its name.
    void Request(const std::string& name)
    {
        if (name == "regions")
            Manager().GetRegions(Notes());
        else if (name == "player")
            Manager().SetCustomPropertiesOfActor({{"st", 1}}, Notes());
        else if (name == "lobby")
            Manager().JoinLobby(GameServerManager::MatchmakingLobby(), Notes());
        else if (name == "create")
            Manager().CreateRoom(MAYHEM, {}, {}, true, RoomNotes(), false);
        else if (name == "join")
            Manager().JoinRoom("den", RoomNotes());
        else if (name == "join or create")
            Manager().JoinOrCreateRoom("den", MAYHEM, RoomNotes());
        else if (name == "random")
            Manager().JoinRandomRoom(MAYHEM, {}, RoomNotes());
        else
            Manager().FindFriend("bob", RoomNotes(), false);
    }

    /// Has another player in a room of the region eu.
    RecordingClient& AddPlayer(const std::string& user, const std::string& room, const Realtime::RoomOptions& options,
                               const Realtime::Lobby& lobby = {})
    {
        auto& player = m_Others.emplace_back(*m_Service, user);
        player.ConnectToRegionMaster("eu");
        WaitFor([&] { return player.IsConnectedAndReady(); });
        player.OpJoinOrCreateRoom(room, options, lobby);
        WaitFor([&] { return player.State() == Realtime::ClientState::Joined; });
        return player;
    }

    /// Runs frames until the condition holds, or for too long. As a rule less game time passes than real time, so that
    /// no wait of the game runs out.
    template <class Condition> void WaitFor(Condition condition, double frameSeconds = 0.001)
    {
        const auto deadline = std::chrono::steady_clock::now() + 20s;
        bool holds = condition();
        for (; !holds && std::chrono::steady_clock::now() < deadline; holds = condition())
        {
            RunFrames(1, frameSeconds);
            for (auto& other : m_Others)
                other.Service();
            AnswerPings();
            std::this_thread::sleep_for(1ms);
        }
        EXPECT_TRUE(holds) << "in the state " << EnumName(Client().State());
    }

    /// What has been written down since the last call, once there is something.
    Reports WaitForReports(double frameSeconds = 0.001)
    {
        WaitFor([&] { return !m_Reports.empty(); }, frameSeconds);
        return std::exchange(m_Reports, {});
    }

    std::list<RecordingClient> m_Others;
    Reports m_Reports;
};
