#include "menus/regions/RegionOverlayUIViewController.h"

#include "core/settings/Settings.h"
#include "core/text/LocalisationManager.h"
#include "core/util/Extensions.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "menus/common/WhileAlive.h"
#include "menus/play/PlayPageUIViewController.h"
#include "menus/regions/RegionUIItem.h"
#include "net/client/GameServerManager.h"
#include "profile/account/AccountUIViewController.h"
#include "ui/modals/PopupModalUIViewController.h"

void RegionOverlayUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    m_PreviousRegion = GameServerManager::FindClient()->Region;
    UpdateRegions();
}

void RegionOverlayUIViewController::OnOpenFinish()
{
    BaseUIViewController::OnOpenFinish();
    if (GameServerManager::HasRegions())
    {
        // The login doesn't wait for the pings of a player who has chosen his region.
        const auto client = GameServerManager::FindClient();
        if (client->GetAveragePing(client->AvailableRegions().back().Code) < 0)
            GameServerManager::Instance()->GetRegionsPings();
        return;
    }

    const auto onFailure = WhileAlive(this, &RegionOverlayUIViewController::OnGetRegionsFailed);
    GameServerManager::Instance()->UpdateRegions(
        {.OnSuccess = WhileAlive(this, &RegionOverlayUIViewController::UpdateRegions),
         .OnFailure = onFailure,
         .OnDisconnect = [onFailure](Realtime::DisconnectCause) { onFailure(); }});
}

void RegionOverlayUIViewController::UpdateRegions()
{
    for (const auto& row : m_RegionsContainer->Children())
        row->Destroy();

    std::map<RegionToken, Ref<RegionUIItem>> rows{{RegionToken::Auto, AddRow(RegionToken::Auto)}};
    for (const auto& region : GameServerManager::FindClient()->AvailableRegions())
        if (const auto token = EnumValue<RegionToken>(Extensions::ToCamelCase(region.Code)); token && !rows[*token])
            rows[*token] = AddRow(*token);

    if (const auto chosen = rows[Settings::CustomPhotonRegion()])
        chosen->Select();
}

Ref<RegionUIItem> RegionOverlayUIViewController::AddRow(RegionToken token) const
{
    const auto row = m_RegionTemplate->Instantiate(m_RegionsContainer)->Get<RegionUIItem>();
    row->SetToken(token);
    return row;
}

void RegionOverlayUIViewController::OnGetRegionsFailed()
{
    if (IsViewEnabled())
        PopupModalUIViewController::Instance()->ShowMessage(
            LocalisationManager::Get("window.manage_region.error"),
            WhileAlive(this, &RegionOverlayUIViewController::OnCloseButtonPress));
}

void RegionOverlayUIViewController::OnCloseFinish()
{
    BaseUIViewController::OnCloseFinish();
    if (const auto account = AccountUIViewController::Instance())
        account->UpdateRegionText();
    if (GameServerManager::FindClient()->Region == m_PreviousRegion)
        return;

    if (const auto page = PlayPageUIViewController::Instance(); page->IsViewEnabled())
    {
        page->Reset();
        page->JoinLobby();
    }
}

COMPONENT(RegionOverlayUIViewController)
