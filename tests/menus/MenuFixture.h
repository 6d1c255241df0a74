#pragma once

#include "journeys/Companion.h"
#include "journeys/MatchJourney.h"
#include "menus/matchmaking/MatchmakingUIViewController.h"
#include "net/client/GameServerManager.h"
#include "net/protocol/CustomProperties.h"
#include "server/web/Catalogue.h"

#include <list>

/// The whole game, with other players for its rooms. A room waits for a minute and a half before its match starts.
class MenuFixture : public MatchJourney
{
protected:
    MenuFixture() { SetCountdown(90); }

    static GameClient& Client() { return *GameServerManager::FindClient(); }

    /// Sets the seconds for which the rooms that are made from now on wait.
    void SetCountdown(int seconds)
    {
        const_cast<GameCatalogue&>(m_Services->Web().Catalogue()).GameServerSettings.MatchmakingCountdownSec = seconds;
    }

    /// Waits until the player is in a room that counts down.
    void SeeRoom() { See("Starting in"); }

    /// Has another player in a room of the nearest region, which he makes unless it is there.
    Companion& AddPlayer(const std::string& name, const std::string& room, GameMode mode = GameMode::Mayhem,
                         uint8_t places = 10)
    {
        auto options = GameServerManager::GetRoomOptions({{CustomRoomProperties::GameMode, mode},
                                                          {CustomRoomProperties::MapId, std::string("harbour")},
                                                          {CustomRoomProperties::RoomType, RoomType::Matchmaking},
                                                          {CustomRoomProperties::HostPlayerName, name},
                                                          {CustomRoomProperties::League, 3}},
                                                         true);
        options.MaxPlayers = places;

        auto& player = m_Others.emplace_back(*m_Services, room, options);
        player.Client().LocalPlayer.NickName = name;
        Until(name + " to enter", [&] { return player.Client().State() == Realtime::ClientState::Joined; });
        return player;
    }

    /// Waits until the game is on the landing page, and nothing is left of a room.
    void SeeHome()
    {
        SeeMenu();
        PlaceOf("mainmenu.training");
        EXPECT_FALSE(Client().CurrentRoom());
    }

    std::list<Companion> m_Others;
};
