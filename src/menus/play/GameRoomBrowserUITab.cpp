/*
 * Keeps a sorted copy of the lobby's rooms and shows it through a scrolling list with few rows.
 * New rooms come in through ShowRooms, are ranked and set the list's length; the list's scrolling
 * then fills the rows from that copy. The index of the first row outlives each update, until
 * Reset.
 */
#include "menus/play/GameRoomBrowserUITab.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Rect.h"
#include "menus/common/MenuLobby.h"
#include "menus/play/GameRoomUIItem.h"
#include "net/client/GameServerManager.h"
#include "ui/widgets/DynamicScrollRect.h"

/// Rooms are listed by this, the lowest first: hidden ones, those with a free place, full ones, closed ones.
static int RankOf(const Realtime::RoomInfo& room)
{
    if (!room.IsVisible)
        return 0;
    // Tested before the places, so a closed room ranks 3 even when it has some free.
    if (!room.IsOpen)
        return 3;
    return GameRoomUIItem::HasFreePlace(room) ? 1 : 2;
}

static bool IsOnItsWay(const Ref<GameClient>& client)
{
    using enum Realtime::ClientState;
    return client && client->State() != Disconnected && client->State() != JoinedLobby;
}

void GameRoomBrowserUITab::Enable()
{
    LobbyUITab::Enable();
    MenuLobby::JoinIfOutside();
}

void GameRoomBrowserUITab::Reset()
{
    // Must come before the base's Reset, which calls ShowRooms and so scrolls to this index.
    m_CurrentIndex = 0;
    LobbyUITab::Reset();
}

void GameRoomBrowserUITab::ShowRooms()
{
    const auto client = MenuLobby::Client();
    UpdateGameRoomItems(client ? client->RoomList() : std::vector<Realtime::RoomInfo>());
}

void GameRoomBrowserUITab::UpdateGameRoomItems(std::vector<Realtime::RoomInfo> rooms)
{
    m_GameRooms = std::move(rooms);
    std::ranges::stable_sort(m_GameRooms, {}, RankOf); // or rooms would change places under the player's finger
    m_GameRoomList->Setup(static_cast<int>(m_GameRooms.size()));
    m_GameRoomList->ScrollToIndex(m_CurrentIndex);

    const bool isLoading = IsOnItsWay(GameServerManager::FindClient());
    m_LoadingLabel->SetActive(m_GameRooms.empty() && isLoading);
    m_NoGameRoomsLabel->SetActive(m_GameRooms.empty() && !isLoading);
}

void GameRoomBrowserUITab::OnScrollGameRooms(int index)
{
    m_CurrentIndex = index;
    // With index 4 the first row gets room 4, the next one room 5.
    for (const auto& row : m_GameRoomList->Content()->Object().Children())
        if (index < std::ssize(m_GameRooms)) // the list hides the rows beyond
            row->Get<GameRoomUIItem>()->SetRoomInfo(m_GameRooms[index++]);
}

COMPONENT(GameRoomBrowserUITab)
