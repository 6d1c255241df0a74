/*
 * Writes the connection's and the profile's values into labels, each on its own call, as nothing
 * here follows changes. LobbyUITab makes these calls: all four on a reset, and the one for the
 * player count also when its event comes. Without a client, region and count show a placeholder.
 */
#include "menus/play/StatusBarUIItem.h"

#include "core/settings/ItemSettings.h"
#include "core/text/GUIUtil.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "menus/common/MenuLobby.h"
#include "menus/regions/RegionOverlayUIViewController.h"
#include "net/client/GameServerManager.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "web/cache/GameDataManager.h"

void StatusBarUIItem::UpdateRegionLabel()
{
    const auto client = GameServerManager::FindClient();
    // A client may exist before it has a region, so both are tested.
    const bool hasRegion = client && !client->Region.empty();
    const auto region = hasRegion ? GUIUtil::FormatRegion(client->Region) : MenuLobby::NOT_CONNECTED_VALUE;
    m_RegionText->SetText(LocalisationManager::Get("mainmenu.play.connected_to_x", region));
}

void StatusBarUIItem::UpdatePlayerCountLabel()
{
    const auto client = MenuLobby::Client();
    // The service counts players in rooms apart from those on the master server: 12 there and 30
    // in rooms give 42.
    const auto count = client ? std::to_string(client->PlayersOnMasterCount() + client->PlayersInRoomsCount())
                              : MenuLobby::NOT_CONNECTED_VALUE;
    m_PlayersText->SetText(LocalisationManager::Get("mainmenu.play.players_online_x", count));
}

void StatusBarUIItem::UpdateMedalLabel()
{
    m_MedalCountText->SetText(std::to_string(GameDataManager::Profile()->Medals));
}

void StatusBarUIItem::UpdateLeagueLabel()
{
    // The name found for the profile's league serves both the icon and the text, so the two agree.
    const auto league = GameDataManager::GetLeagueName(GameDataManager::Profile()->League);
    m_LeagueIcon->SetPicture(ItemSettings::GetLeagueIconSprite(league));
    m_LeagueText->SetText(LocalisationManager::Get("mainmenu.play.league_x", GUIUtil::FormatLeague(league)));
}

void StatusBarUIItem::OnChangeRegionPressed()
{
    RegionOverlayUIViewController::Instance()->Open();
}

void StatusBarUIItem::OnLeagueMedalsPressed()
{
    PopupModalUIViewController::Instance()->ShowMessage(LocalisationManager::Get("mainmenu.play.beta_warning"));
}

COMPONENT(StatusBarUIItem)
