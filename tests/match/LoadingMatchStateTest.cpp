#include "journeys/Journey.h"
#include "match/flow/MultiplayerGameState.h"
#include "net/client/GameServerManager.h"
#include "web/cache/GameDataManager.h"

class LoadingMatchStateTest : public Journey
{
protected:
    void SetOut()
    {
        GameManager::Instance()->LoadTrainingGround(nullptr, SpawnPointType::TrainingEntrance);
        Until("the room", [] { return GameManager::GameState()->IsInGame(); });
    }

    void ExpectTheWayBack()
    {
        See("mainmenu.play.error_connection_lost");
        Tap("global.ok");
        SeeMenu();
    }

    static Models::Map& TrainingGround() { return *GameDataManager::Maps.At("training_ground"); }
};

TEST_F(LoadingMatchStateTest, AMapThatIsUnknownOrBrokenLeadsBackToTheMenu)
{
    Begin();
    Tolerate("nowhere");
    TrainingGround().SceneName = "nowhere";
    SetOut();
    ExpectTheWayBack();

    Tolerate("isn't known");
    GameDataManager::Maps.Remove("training_ground");
    SetOut();
    ExpectTheWayBack();
}

TEST_F(LoadingMatchStateTest, AGameThatNeverStartsLeadsBackToTheMenu)
{
    Begin("GlobalSettings: {ClientPhotonTimeout: 5}\n");
    SetOut();
    Until("the start", [] { return std::exchange(MultiplayerGameState::Current()->GameStarted, false); });
    ExpectTheWayBack();
}

TEST_F(LoadingMatchStateTest, ALinkThatIsLostLeadsBackToTheMenu)
{
    Begin();
    for (const auto phase : {MatchState::Loading, MatchState::Warmup, MatchState::Training})
    {
        SetOut();
        Until(EnumName(phase), [&] { return GameManager::GameState()->CurrentMatchState() == phase; });
        GameServerManager::FindClient()->Disconnect(Realtime::DisconnectCause::LoggedInElsewhere); // or any other
        ExpectTheWayBack();
    }
}
