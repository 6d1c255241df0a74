#include "Comparison.h"
#include "engine/scene/Frame.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "profile/leaderboards/LeaderboardListUIItem.h"
#include "ui/widgets/DynamicScrollRect.h"
#include "web/cache/GameDataManager.h"

static constexpr int ROWS_TO_SCROLL = 8; ///< which the shorter ranking has, too

/// Goes down a ranking by a player in each frame.
template <int PLAYER_COUNT> static void ScrollPlayers(benchmark::State& state)
{
    Resources::AddFolder("assets");
    Resources::Load<Template>("Managers")->Instantiate();
    const auto canvas = SceneObject::Create("canvas");
    canvas->Add<Canvas>();
    const auto ranking = Resources::Load<Template>("menus/leaderboards/Ranking")->Instantiate(canvas);

    Models::ListOf<Models::LeaderboardPlayerEntry> players;
    for (int rank = 0; rank < PLAYER_COUNT; ++rank) // without ids, since those would have pictures fetched
        players.push_back(std::make_shared<Models::LeaderboardPlayerEntry>(std::nullopt, Format("Player {0}", rank), 9,
                                                                           2000 - rank, "silver", "NO"));
    ranking->Get<LeaderboardListUIItem>()->Show(players);

    const auto list = ranking->Get<DynamicScrollRect>();
    int row = 0;
    for (auto _ : state)
    {
        list->ScrollToIndex(row++ % ROWS_TO_SCROLL);
        Frame::Run(1.0 / 60);
    }
    Frame::Quit();
}

static const Comparison SCROLLING("scrolling a leaderboard of 1,000 players, beside 20", 1.5, ScrollPlayers<1000>,
                                  ScrollPlayers<20>);
