#include "economy/market/MarketSupplyCrateUIItem.h"

#include "core/text/CatalogueTexts.h"
#include "core/text/GUIUtil.h"
#include "core/text/IconAtlas.h"
#include "core/text/LocalisationManager.h"
#include "economy/common/Prices.h"
#include "economy/crates/SupplyCrateDialogUIViewController.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "web/cache/GameDataManager.h"

void MarketSupplyCrateUIItem::Setup(std::shared_ptr<Models::Crate> supplyCrate)
{
    m_Crate = std::move(supplyCrate);
    UpdateItem();
}

void MarketSupplyCrateUIItem::UpdateItem()
{
    m_Icon->SetPicture(IconAtlas::GetIcon(*m_Crate->Id));
    m_ProductLabel->SetText(LocalisationManager::Get("mainmenu.market.x_crate", CatalogueTexts::Name(m_Crate->Name)));
    m_LeagueLabel->SetText(GUIUtil::FormatLeague(GameDataManager::GetLeagueName(GameDataManager::Profile()->League)));
    Prices::ShowCredits(*m_CostLabel, Prices::OfCrate(*m_Crate), Prices::GROUPED);
}

void MarketSupplyCrateUIItem::OnPurchaseClicked()
{
    SupplyCrateDialogUIViewController::Instance()->SetupMarket(*m_Crate->Id, Prices::OfCrate(*m_Crate));
}

COMPONENT(MarketSupplyCrateUIItem)
