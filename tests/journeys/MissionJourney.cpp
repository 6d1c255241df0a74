#include "journeys/MatchJourney.h"
#include "net/rooms/BaseGameRoom.h"
#include "server/web/Catalogue.h"
#include "web/cache/GameDataManager.h"

/// Missions that are lost because the time for them runs out.
class MissionJourney : public MatchJourney
{
protected:
    MissionJourney()
    {
        auto& mission = *m_Services->Web().Catalogue().GameServerSettings.ScavengeSettings;
        mission.WarmupSec = 1;
        mission.RoundTimeLimitSec = 3;
        mission.RoundFinishDelayMs = 500;
    }

    void Lose()
    {
        AwaitPlay();
        m_FrameSeconds = 0.1;
        See("hud.game_summary.play_again");
        See("hud.game_summary.mission_failed");
    }
};

TEST_F(MissionJourney, ALostMissionIsPlayedAgainAndBothCount)
{
    PlayBy(Hands::Touch);
    Begin();
    Tap("mainmenu.missions");
    Tap("global.map.stadium");
    Tap("mission.start");
    Lose();
    Play(3.5);
    Photograph("lost");

    // Without a new room he comes back to the summary.
    const auto firstRoom = Match().ActiveRoom()->Name;
    m_Services->Rooms().SetFaults(
        {{{Realtime::ServerKind::GameServer, Realtime::OperationCode::CreateRoom, Fault::Kind::Refuse, 1}}});
    Tap("hud.game_summary.play_again");
    See("Failed to enter the game room");
    Tap("global.ok");

    m_Services->Rooms().SetFaults({});
    Tap("hud.game_summary.play_again");
    Until("another room", [&] { return Match().ActiveRoom()->Name != firstRoom; });
    Lose();
    See("hud.game_summary.done");
    Hold(Key::Escape, 0.1); // the phone's back key
    SeeMenu();
    Play(4);
    const auto stored = m_Services->Web().FindPlayer(GameDataManager::PlayerId)->Profile;
    EXPECT_EQ(stored->SingleplayerGamesCount, 2);
    EXPECT_GT(stored->Xp, 0);
    EXPECT_EQ(GameDataManager::Profile()->Xp, stored->Xp);
}
