/*
 * Ties a tab to the client while it is enabled. Enabling shows the status bar, draws everything
 * once and subscribes; disabling unsubscribes. Events then redraw just what they concern, while a
 * change of the client's state redraws all through Reset.
 */
#include "menus/play/LobbyUITab.h"

#include "menus/play/StatusBarUIItem.h"
#include "net/client/GameServerManager.h"

void LobbyUITab::OnEnable()
{
    BaseUITab::OnEnable();
    m_MultiplayTab->SetStatusBarEnabled(true);
    Reset();

    if (const auto client = GameServerManager::FindClient())
    {
        client->OnEvent.Add(this, &LobbyUITab::OnPhotonEvent);
        client->StateChanged.Add(this, &LobbyUITab::OnClientStateChange);
    }
}

void LobbyUITab::OnDisable()
{
    BaseUITab::OnDisable();
    if (const auto client = GameServerManager::FindClient())
    {
        client->OnEvent.Remove(this, &LobbyUITab::OnPhotonEvent);
        client->StateChanged.Remove(this, &LobbyUITab::OnClientStateChange);
    }
}

void LobbyUITab::Reset()
{
    // A derived Reset has done its own part by now, such as GameRoomBrowserUITab setting its index
    // to 0.
    if (!IsRunning())
        return;

    auto& statusBar = m_MultiplayTab->StatusBar();
    statusBar.UpdateRegionLabel();
    statusBar.UpdatePlayerCountLabel();
    statusBar.UpdateMedalLabel();
    statusBar.UpdateLeagueLabel();
    ShowRooms();
}

void LobbyUITab::OnPhotonEvent(const Realtime::EventData& event)
{
    if (event.Code == Realtime::EventCode::PlayerCounts)
        m_MultiplayTab->StatusBar().UpdatePlayerCountLabel();
    else if (event.Code == Realtime::EventCode::RoomList || event.Code == Realtime::EventCode::RoomListUpdate)
        ShowRooms();
}

void LobbyUITab::OnClientStateChange(Realtime::ClientState)
{
    // Unlike a room list event, this also takes GameRoomBrowserUITab back to its first room.
    Reset();
}
