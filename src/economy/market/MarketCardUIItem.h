#pragma once

#include "economy/cards/CardBaseUIItem.h"
#include "web/records/Shop.h"

class CardProgressUIItem;

/// The tile of cards on offer.
class MarketCardUIItem : public CardBaseUIItem
{
public:
    /// Shows an offer.
    void Setup(std::shared_ptr<Models::CardShopCard> shopCard, CardType cardType);

    /// Shows what has changed in it, or in what the player has.
    void UpdateSetup();

    DESCRIBE_AFTER(CardBaseUIItem, MarketCardUIItem, m_PriceLabel, m_CardProgress, m_AvailableGroup, m_SoldOutGroup,
                   OnPurchase)

private:
    void OnPurchase();

    Ref<Label> m_PriceLabel; ///< of the next card
    Ref<CardProgressUIItem> m_CardProgress;
    Ref<SceneObject> m_AvailableGroup;
    Ref<SceneObject> m_SoldOutGroup;

    std::shared_ptr<Models::CardShopCard> m_ShopCard;
    CardType m_CardType{};
};
