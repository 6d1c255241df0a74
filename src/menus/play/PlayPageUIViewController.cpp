/*
 * Chooses between the party's tab and the multiplayer tab, and ties the connection to the page.
 * Opening it picks the tab and sees to the chat and the lobby; closing it disconnects. While it is
 * open, the player's own joining or leaving of a party picks the tab again.
 */
#include "menus/play/PlayPageUIViewController.h"

#include "engine/scene/ComponentClass.h"
#include "menus/common/MenuLobby.h"
#include "menus/missions/SinglePlayUIViewController.h"
#include "menus/play/GameRoomBrowserUITab.h"
#include "menus/play/MultiplayUITab.h"
#include "menus/play/QuickPlayUITab.h"
#include "net/client/GameServerManager.h"
#include "social/chat/ChatManager.h"
#include "social/party/PartyManager.h"
#include "ui/widgets/TabManagerUIItem.h"
#include "web/cache/GameDataManager.h"

void PlayPageUIViewController::OnStart()
{
    BaseUIViewController::OnStart();
    // Without a party manager there is nothing to subscribe to, and the tab is chosen just on
    // opening and by the switches.
    if (!PartyManager::IsInitialized())
        return;

    PartyManager::Instance()->JoinedPartyEvent.Add(this, &PlayPageUIViewController::OnPartyJoined);
    PartyManager::Instance()->LeftPartyEvent.Add(this, &PlayPageUIViewController::OnPartyLeft);
}

void PlayPageUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    CheckState();
    if (const auto missions = SinglePlayUIViewController::Instance(); missions && missions->IsViewEnabled())
        missions->Close();
    // A party needs the chat, so a lost or missing connection is made up for here.
    if (PartyManager::HasParty() && !ChatManager::Instance()->IsConnected())
        ChatManager::Instance()->Connect(false);
    MenuLobby::JoinIfOutside();
}

void PlayPageUIViewController::OnCloseStart()
{
    BaseUIViewController::OnCloseStart();
    GameServerManager::Instance()->Disconnect();
}

void PlayPageUIViewController::OnPartyJoined(const PartyEvent& event)
{
    // Others who join don't change whether this player has a party, so their events are passed
    // over.
    if (IsViewEnabled() && event.SenderPlayerId == GameDataManager::PlayerId)
        CheckState();
}

void PlayPageUIViewController::OnPartyLeft(const PartyEvent& event)
{
    if (!IsViewEnabled() || event.SenderPlayerId != GameDataManager::PlayerId)
        return;
    CheckState();
    MenuLobby::JoinIfOutside();
}

void PlayPageUIViewController::CheckState()
{
    // The conversion gives both branches of the choice the same type.
    m_TabManager->OpenTab(PartyManager::HasParty() ? m_PartyLobbyTab : Ref<BaseUITab>(m_MutiplayTab));
}

void PlayPageUIViewController::JoinLobby()
{
    MenuLobby::Join();
}

void PlayPageUIViewController::Reset()
{
    m_QuickPlayTab->Reset();
    m_GameRoomBrowserTab->Reset();
}

void PlayPageUIViewController::OnOpenQuickPlay(bool isOn)
{
    if (!isOn)
        return;

    // For a player in a party this opens the party's tab; the line after it then only changes the
    // tab within the other one.
    CheckState();
    m_MutiplayTab->OpenQuickPlayTab();
}

void PlayPageUIViewController::OnOpenParty(bool isOn)
{
    if (!isOn)
        return;

    CheckState();
    m_MutiplayTab->OpenCreatePartyTab();
}

COMPONENT(PlayPageUIViewController)
