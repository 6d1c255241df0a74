#pragma once

#include "engine/realtime/RoomInfo.h"
#include "menus/play/LobbyUITab.h"

class DynamicScrollRect;

/// Lists the rooms of the lobby, those first that the player can join.
class GameRoomBrowserUITab : public LobbyUITab
{
public:
    /// Also enters the lobby, if the client isn't there.
    void Enable() override;

    /// Also goes back to the first room.
    void Reset() override;

    /// Lists these rooms; the list stays where the player has scrolled it.
    void UpdateGameRoomItems(std::vector<Realtime::RoomInfo> rooms);

    DESCRIBE_AFTER(LobbyUITab, GameRoomBrowserUITab, m_NoGameRoomsLabel, m_LoadingLabel, m_GameRoomList,
                   OnScrollGameRooms)

private:
    void ShowRooms() override;

    /// Fills the rows, the first one with the room at this place.
    void OnScrollGameRooms(int index);

    Ref<SceneObject> m_NoGameRoomsLabel;
    Ref<SceneObject> m_LoadingLabel; ///< stands in for that while the client is on its way to the lobby
    Ref<DynamicScrollRect> m_GameRoomList;

    std::vector<Realtime::RoomInfo> m_GameRooms;
    int m_CurrentIndex = 0;
};
