#include "economy/market/MarketCardUIItem.h"

#include "economy/cards/CardProgressUIItem.h"
#include "economy/common/Prices.h"
#include "economy/items/CardDescription.h"
#include "economy/market/MarketBuyConfirmationUIViewController.h"
#include "engine/scene/ComponentClass.h"

void MarketCardUIItem::Setup(std::shared_ptr<Models::CardShopCard> shopCard, CardType cardType)
{
    m_ShopCard = std::move(shopCard);
    m_CardType = cardType;
    UpdateSetup();
}

void MarketCardUIItem::UpdateSetup()
{
    const auto cards = CardDescription::OfOffer(m_CardType, *m_ShopCard);
    SetName(cards.Name);
    SetIcon(*m_ShopCard->Id);
    SetColors(cards.Rarity);
    ShowRarity(cards.IsSkin);
    m_CardProgress->Show(cards);

    Prices::ShowThorium(*m_PriceLabel, Prices::OfNextCard(*m_ShopCard), Prices::GROUPED);
    const bool isAvailable = cards.CardsNeeded > 0 && m_ShopCard->Quantity < m_ShopCard->MaxQuantity;
    m_AvailableGroup->SetActive(isAvailable);
    m_SoldOutGroup->SetActive(!isAvailable);
}

void MarketCardUIItem::OnPurchase()
{
    const auto confirmation = MarketBuyConfirmationUIViewController::Instance();
    confirmation->Setup(m_ShopCard, m_CardType);
    confirmation->Open();
}

COMPONENT(MarketCardUIItem)
