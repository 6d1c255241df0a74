#pragma once

#include "ui/views/BaseUIViewController.h"
#include "web/records/RecordEnumerations.h"
#include "web/records/Shop.h"

class CardBaseUIItem;
class CardProgressUIItem;
class Label;

/// Where the player buys cards or a pack of thorium. Cards are his at once; the service hears of them together, when he
/// has taken all or leaves.
class MarketBuyConfirmationUIViewController : public BaseUIViewController<MarketBuyConfirmationUIViewController>
{
public:
    /// Opens with a pack.
    void Setup(std::shared_ptr<Models::ThoriumPackage> package);

    /// Shows an offer of cards, which it changes as they are bought. The caller opens it.
    void Setup(std::shared_ptr<Models::CardShopCard> card, CardType cardType);

    /// Which of the two it shows.
    bool IsCard() const { return m_Card != nullptr; }
    bool IsThoriumPackage() const { return m_Package != nullptr; }

    UIGroup Group() const override { return UIGroup::MainMenuModal; }

    DESCRIBE_AFTER(BaseUIViewController, MarketBuyConfirmationUIViewController, m_Product, m_CardGroup, m_CardTypeLabel,
                   m_CardProgress, m_AvailableGroup, m_SoldOutGroup, m_ShopQuantityLabel, m_ThoriumCostLabel,
                   m_CostForAllLabel, m_PackGroup, m_ThoriumAmountLabel, m_CreditCostLabel, ConfirmPurchase,
                   BuyAllCards, OnClose)

private:
    void OnCreate() override;
    void OnCloseStart() override;
    void OnPause(bool isPaused) override;
    void OnQuit() override;
    void ShowOffer();

    void ConfirmPurchase();
    void BuyAllCards();
    void OnClose() { Close(); }

    void BuyPackage();
    void MakeCardPurchase();
    void OnPurchaseAllCards();

    /// Books cards of the offer, and adds them to those that the service has yet to hear of.
    void TakeCards(int32_t quantity, int32_t cost);
    void SendBatch();

    Ref<CardBaseUIItem> m_Product;
    Ref<SceneObject> m_CardGroup;
    Ref<Label> m_CardTypeLabel;
    Ref<CardProgressUIItem> m_CardProgress;
    Ref<SceneObject> m_AvailableGroup; ///< the two buttons, and the number of cards left
    Ref<SceneObject> m_SoldOutGroup;
    Ref<Label> m_ShopQuantityLabel;
    Ref<Label> m_ThoriumCostLabel;
    Ref<Label> m_CostForAllLabel;
    Ref<SceneObject> m_PackGroup;
    Ref<Label> m_ThoriumAmountLabel;
    Ref<Label> m_CreditCostLabel;

    std::shared_ptr<Models::ThoriumPackage> m_Package;
    std::shared_ptr<Models::CardShopCard> m_Card;
    CardType m_CardType{};
    int32_t m_CurrentPurchaseQuantity = 0; ///< not yet sent
    int32_t m_CurrentPurchaseCost = 0;
};
