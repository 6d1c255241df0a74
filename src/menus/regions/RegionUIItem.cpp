#include "menus/regions/RegionUIItem.h"

#include "core/settings/Settings.h"
#include "core/text/GUIUtil.h"
#include "core/text/LocalisationManager.h"
#include "core/util/Extensions.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "menus/common/MenuLobby.h"
#include "menus/regions/ConnectivityUIItem.h"
#include "net/client/GameServerManager.h"

void RegionUIItem::OnCreate()
{
    Component::OnCreate();
    ShowOnlinePlayers(MenuLobby::NOT_CONNECTED_VALUE);
}

void RegionUIItem::SetToken(RegionToken token)
{
    m_Token = token;
    m_RegionText->SetText(GUIUtil::FormatRegion(token));
    if (token == RegionToken::Auto)
        return;

    m_ConnectivityItem->SetRegion(Extensions::ToUnderScores(token));
    m_ConnectivityItem->Object().SetActive(true);
}

void RegionUIItem::SetOnlinePlayers(int32_t count)
{
    ShowOnlinePlayers(std::to_string(count));
}

void RegionUIItem::ShowOnlinePlayers(const std::string& count)
{
    if (m_OnlinePlayersText)
        m_OnlinePlayersText->SetText(LocalisationManager::Get("window.manage_region.online_count", count));
}

void RegionUIItem::Select()
{
    m_Toggle->SetOn(true);
}

void RegionUIItem::OnValueChanged(bool isOn)
{
    if (!isOn)
        return;

    Settings::SetCustomPhotonRegion(m_Token);
    GameServerManager::FindClient()->UpdateRegion();
}

COMPONENT(RegionUIItem)
