#include "Comparison.h"
#include "engine/scene/Frame.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rect.h"
#include "menus/play/GameRoomBrowserUITab.h"
#include "net/protocol/CustomProperties.h"
#include "ui/widgets/DynamicScrollRect.h"
#include "web/cache/GameDataManager.h"

static constexpr int ROWS_TO_SCROLL = 12; ///< which the shorter list has, too

/// Goes down the list by a room in each frame.
template <int ROOM_COUNT> static void ScrollRooms(benchmark::State& state)
{
    Resources::AddFolder("assets");
    GameDataManager::Player->Profile = std::make_shared<Models::Profile>();
    const auto canvas = SceneObject::Create("canvas");
    canvas->Add<Canvas>();
    const auto page = Resources::Load<Template>("menus/play/Play")->Instantiate(canvas);

    // Only the list is shown, since the tabs would go to the lobby.
    const auto browser = page->GetBelow<GameRoomBrowserUITab>(Which::All);
    browser->Object().SetParent(canvas);
    browser->Object().SetActive(true);

    std::vector<Realtime::RoomInfo> rooms(ROOM_COUNT);
    for (int number = 0; auto& room : rooms)
        room.CustomProperties = {{CustomRoomProperties::HostPlayerName, Format("Player {0}", number++)},
                                 {CustomRoomProperties::GameMode, GameMode::Mayhem},
                                 {CustomRoomProperties::RoomType, RoomType::Matchmaking}};
    browser->UpdateGameRoomItems(rooms);

    const auto list = browser->Object().GetBelow<DynamicScrollRect>();
    int row = 0;
    for (auto _ : state)
    {
        list->ScrollToIndex(row++ % ROWS_TO_SCROLL);
        Frame::Run(1.0 / 60);
    }
    Frame::Quit();
}

static const Comparison SCROLLING("scrolling 1,000 rooms, beside 20", 1.5, ScrollRooms<1000>, ScrollRooms<20>);
