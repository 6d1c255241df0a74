#include "avatar/input/PlayerAttention.h"
#include "journeys/RoughJourney.h"
#include "net/client/GameServerManager.h"
#include "server/ServerBooks.h"
#include "server/web/Catalogue.h"
#include "web/cache/GameDataManager.h"

/// The link to the room fails in the middle of a match.
class OutageJourney : public RoughJourney
{
protected:
    OutageJourney()
    {
        const_cast<GameCatalogue&>(m_Services->Web().Catalogue()).GameServerSettings.MatchmakingCountdownSec = 2;
    }

    /// Waits in real time, by which the network goes.
    void Await(const std::string& what, const std::function<bool()>& condition)
    {
        Until(what, [&] {
            std::this_thread::sleep_for(std::chrono::milliseconds(30));
            return condition();
        });
    }
};

TEST_F(OutageJourney, HeIsToldPlaysOnAndMayLeaveAndSeesLaterWhatTheMatchHasBrought)
{
    static constexpr auto NOTICE = "mainmenu.clans.my.reconnecting";
    Begin();
    GameServerManager::FindClient()->Peer->SilenceLimit = 600'000; // enough to look round on a busy machine
    Tap("mainmenu.quick_play");
    AwaitPlay();

    m_Rooms.SetFaults({.Loss = 1});
    Await("the notice", [] { return ScreenReader::Shows(NOTICE); });
    EXPECT_FALSE(HasPopup());
    m_Rooms.SetFaults({});
    Await("its end", [] { return !ScreenReader::Shows(NOTICE); });
    EXPECT_TRUE(Match().IsMatchInProgress);

    m_Rooms.SetFaults({.Loss = 1});
    Await("the way out", [] { return ScreenReader::PlaceToTouch("Notice/Leave").has_value(); });
    EXPECT_TRUE(PlayerAttention::IsOnMatch());
    Photograph("way_out");

    // With keys it is behind the pause button, without a question and at no cost.
    Hold(Key::Escape, 0.1);
    Photograph("way_out_paused");
    Tap("Panel/Quit");
    SeeMenu();
    Play(6);
    EXPECT_EQ(GameDataManager::Profile()->Medals, 0);

    // The match is decided later. What he knows of an earlier one isn't counted twice.
    GameDataManager::GainedMedals = 20;
    ServerBooks(m_Home / "services", GameDataManager::PlayerId).ChangePlayer([](auto& player) {
        player.Profile->Xp = 25;
        player.Profile->Medals = 50;
    });
    Until("the count", [] { return GameDataManager::Profile()->Medals == 50; });
    Play(3);
    EXPECT_EQ(std::pair(GameDataManager::Profile()->Xp, GameDataManager::Profile()->Medals), std::pair(25, 50));
}
