#include "economy/market/MarketThoriumUIItem.h"

#include "core/text/CatalogueTexts.h"
#include "core/text/GUIUtil.h"
#include "core/text/IconAtlas.h"
#include "economy/common/Prices.h"
#include "economy/market/MarketBuyConfirmationUIViewController.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

void MarketThoriumUIItem::Setup(std::shared_ptr<Models::ThoriumPackage> package)
{
    m_Package = std::move(package);
    UpdateItem();
}

void MarketThoriumUIItem::UpdateItem()
{
    m_NameLabel->SetText(CatalogueTexts::Name(m_Package->Name));
    m_Icon->SetPicture(IconAtlas::GetIcon(*m_Package->Id));
    m_AmountLabel->SetText(GUIUtil::FormatNumber("{0:N0}", m_Package->ThoriumAmount));
    Prices::ShowCredits(*m_CostLabel, m_Package->CreditCost, Prices::GROUPED);
    m_NotForSale->SetActive(!m_Package->IsForSale);
}

void MarketThoriumUIItem::StartPurchase()
{
    MarketBuyConfirmationUIViewController::Instance()->Setup(m_Package);
}

COMPONENT(MarketThoriumUIItem)
