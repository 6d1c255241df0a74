#pragma once

#include "journeys/Journey.h"
#include "journeys/ScreenReader.h"
#include "menus/matchmaking/MatchmakingUIViewController.h"
#include "net/client/GameServerManager.h"
#include "net/protocol/CustomProperties.h"
#include "net/rooms/GameRoomEvents.h"
#include "net/wire/RoomMessage.h"
#include "server/RoomServiceFixture.h"

/// A room that counts down once three are in it, and starts its game when the test says so.
class WaitingRoom : public RoomPlugin
{
public:
    static inline std::atomic<bool> s_MayStart = false;

    using RoomPlugin::RoomPlugin;

    void OnJoin(const Realtime::Player&) override
    {
        if (!m_Room.Options().CustomRoomProperties.contains(CustomRoomProperties::MapId))
            m_Room.ChangeProperties({{CustomRoomProperties::MapId, std::string("harbour")}});
        if (m_Room.Players().size() >= 3)
            Tell(RoomMessage<&GameRoomEvents::OnGameStartCountdown>(90.7f));
    }

    void OnOperation(const Realtime::Player&, uint8_t, const Realtime::Parameters&) override {}

    void OnTick() override
    {
        if (s_MayStart.exchange(false))
            Tell(RoomMessage<&GameRoomEvents::OnGameStarted>());
    }

private:
    void Tell(const Realtime::EventData& message) { m_Room.SendToAll(message.Code, message.Parameters); }
};

/// The whole game, with rooms that only wait and with other players for them.
class MenuFixture : public Journey
{
protected:
    MenuFixture()
    {
        auto settings = RoomSettingsFor(m_Services->Web());
        settings.Authenticate = [](const Realtime::AuthenticationRequest&) { return true; };
        for (const auto* mode : {"Scavenge", "Elimination", "Mayhem", "TeamDeathmatch", "Infected"})
            settings.Plugins[mode] = [](HostedRoom& room) { return std::make_unique<WaitingRoom>(room); };
        m_Rooms.emplace(settings);

        const auto& usual = m_Services->Rooms();
        m_Settings = ReplaceAll(m_Settings, usual.NameServerAddress(), m_Rooms->NameServerAddress());
        m_Settings = ReplaceAll(m_Settings, Format("PingPort: {0}", usual.EchoPort()),
                                Format("PingPort: {0}", m_Rooms->EchoPort()));

        Frame::Add(FrameStep::Results, [this] {
            for (auto& other : m_Others)
                other.Service();
        });
    }

    static GameClient& Client() { return *GameServerManager::FindClient(); }

    /// Has another player in a room of the nearest region, which he makes unless it is there.
    RecordingClient& AddPlayer(const std::string& name, const std::string& room, GameMode mode = GameMode::Mayhem,
                               uint8_t places = 10)
    {
        auto options = GameServerManager::GetRoomOptions({{CustomRoomProperties::GameMode, mode},
                                                          {CustomRoomProperties::RoomType, RoomType::Matchmaking},
                                                          {CustomRoomProperties::HostPlayerName, name}},
                                                         true);
        options.MaxPlayers = places;

        auto& player = m_Others.emplace_back(*m_Rooms, name);
        player.LocalPlayer.CustomProperties[CustomPlayerProperties::PlayerId] = name;
        player.Connect();
        Until(name + " to connect", [&] { return player.IsConnectedAndReady(); });
        player.OpJoinOrCreateRoom(room, options, GameServerManager::MatchmakingLobby());
        Until(name + " to enter", [&] { return player.State() == Realtime::ClientState::Joined; });
        return player;
    }

    /// Waits until the game is on the landing page, and nothing is left of a room.
    void SeeHome()
    {
        SeeMenu();
        PlaceOf("mainmenu.training");
        EXPECT_FALSE(Client().CurrentRoom());
    }

    std::optional<RoomService> m_Rooms;
    std::list<RecordingClient> m_Others;
};
