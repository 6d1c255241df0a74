/*
 * Turns the player's choices into a new party once the chat is connected and the regions are
 * known. While the tab is closed m_Config holds the choices: Disable stores them and Enable puts
 * them back on the widgets.
 */
#include "social/party/CreatePartyUITab.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "menus/common/WhileAlive.h"
#include "menus/dock/DockNavUIViewController.h"
#include "menus/play/MultiplayUITab.h"
#include "net/client/GameServerManager.h"
#include "social/chat/ChatManager.h"
#include "social/party/PartyChoiceUIItem.h"
#include "social/party/PartyManager.h"
#include "ui/modals/PopupModalUIViewController.h"

static void Tell(std::string text, std::function<void()> onOk = {})
{
    PopupModalUIViewController::Instance()->ShowMessage(std::move(text), std::move(onOk));
}

void CreatePartyUITab::Enable()
{
    BaseUITab::Enable();
    m_Choice->Show(m_Config);
    m_MultiplayTab->SetStatusBarEnabled(false);
}

void CreatePartyUITab::Disable()
{
    // The region stays empty here, as it is filled in when the party is made.
    m_Config = m_Choice->Chosen({});
    BaseUITab::Disable();
}

void CreatePartyUITab::OnCreateParty()
{
    if (!ChatManager::Instance()->IsConnected())
        return Tell(LocalisationManager::Get("mainmenu.party.err.need_connect"),
                    [] { DockNavUIViewController::Instance()->GoToMessenger(); });
    if (GameServerManager::HasRegions())
        return CreatePartyInRegion();

    // The success callback is tied to this tab through WhileAlive. The two for errors capture
    // nothing of it.
    GameServerManager::Instance()->GetRegions(
        {WhileAlive(this, &CreatePartyUITab::CreatePartyInRegion),
         [] { Tell(LocalisationManager::Get("mainmenu.party.err.connection")); },
         [](Realtime::DisconnectCause cause) {
             Tell(LocalisationManager::Get("mainmenu.party.err.connection_x", cause));
         }});
}

void CreatePartyUITab::CreatePartyInRegion()
{
    // The choices are read before ResetFields overwrites the widgets they come from.
    PartyManager::Instance()->SendCreateParty(m_Choice->Chosen(GameServerManager::FindClient()->Region));
    ResetFields();
}

void CreatePartyUITab::ResetFields()
{
    // While the tab is open the widgets know the current mode, and m_Config may still hold an
    // older one. Once it is closed, Disable has brought m_Config up to date.
    m_Config = {.IsPublic = true, .GameMode = IsOpen() ? m_Choice->Chosen({}).GameMode : m_Config.GameMode};
    m_Choice->Show(m_Config);
}

COMPONENT(CreatePartyUITab)
