/*
 * Holds the inner tabs and the status bar that they share, and drops the connection when the
 * player leaves it within the menu.
 */
#include "menus/play/MultiplayUITab.h"

#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"
#include "menus/play/StatusBarUIItem.h"
#include "net/client/GameServerManager.h"
#include "ui/widgets/TabManagerUIItem.h"

void MultiplayUITab::Disable()
{
    BaseUITab::Disable();
    if (GameManager::IsMenu()) // else the connection already leads into a room
        GameServerManager::Instance()->Disconnect();
}

void MultiplayUITab::SetStatusBarEnabled(bool isEnabled)
{
    // LobbyUITab::OnEnable calls this with true, so each tab derived from it brings the bar back.
    m_StatusBar->Object().SetActive(isEnabled);
}

void MultiplayUITab::OpenQuickPlayTab()
{
    m_TabManager->OpenTab(m_QuickPlayTab);
}

void MultiplayUITab::OpenCreatePartyTab()
{
    m_TabManager->OpenTab(m_CreatePartyTab);
}

COMPONENT(MultiplayUITab)
