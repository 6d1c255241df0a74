#include "economy/market/MarketBuyConfirmationUIViewController.h"

#include "core/text/CatalogueTexts.h"
#include "core/text/LocalisationManager.h"
#include "economy/cards/CardBaseUIItem.h"
#include "economy/cards/CardProgressUIItem.h"
#include "economy/common/Notices.h"
#include "economy/common/Prices.h"
#include "economy/items/CardDescription.h"
#include "economy/market/MarketUIViewController.h"
#include "economy/store/StoreManager.h"
#include "economy/store/ThoriumModalUIViewController.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "menus/common/ShowOnly.h"
#include "menus/common/WhileAlive.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebRequestError.h"

static constexpr float CANCEL_TIME = 5; ///< in seconds, as the next one is
static constexpr float CONFIRMATION_TIME = 1;

static void OnPurchaseSuccess()
{
    Notices::Toast(LocalisationManager::Get("iap.status.market"), LocalisationManager::Get("iap.status.confirmed"),
                   CONFIRMATION_TIME);
    Notices::ShowBalances();
}

static void OnPurchaseFailed(const WebRequestError& error)
{
    Log::Info(error.ToString());
    Notices::Popup(error.Explain(LocalisationManager::Get("iap.error.purchase_failed_x", error.ToString())));
}

void MarketBuyConfirmationUIViewController::OnCreate()
{
    BaseUIViewController::OnCreate();
    GameDataManager::OnProfileUpdated.Add(this, [this] { // the service has yet to hear of the last cards
        GameDataManager::Profile()->Balance -= m_CurrentPurchaseCost;
        Notices::ShowBalances();
    });
}

void MarketBuyConfirmationUIViewController::Setup(std::shared_ptr<Models::ThoriumPackage> package)
{
    SendBatch();
    m_Card = nullptr;
    m_Package = std::move(package);

    m_Product->SetName(CatalogueTexts::Name(m_Package->Name));
    m_Product->SetIcon(*m_Package->Id);
    m_Product->SetColors(Rarity::None);
    m_Product->ShowRarity(false);
    m_ThoriumAmountLabel->SetText(std::to_string(m_Package->ThoriumAmount));
    Prices::ShowCredits(*m_CreditCostLabel, m_Package->CreditCost, Prices::WHITE);
    ShowOnly(m_PackGroup, {m_CardGroup, m_PackGroup});
    Open();
}

void MarketBuyConfirmationUIViewController::Setup(std::shared_ptr<Models::CardShopCard> card, CardType cardType)
{
    SendBatch();
    m_Package = nullptr;
    m_Card = std::move(card);
    m_CardType = cardType;
    ShowOffer();
    ShowOnly(m_CardGroup, {m_CardGroup, m_PackGroup});
}

void MarketBuyConfirmationUIViewController::ShowOffer()
{
    const auto cards = CardDescription::OfOffer(m_CardType, *m_Card);
    m_Product->SetName(cards.ItemName);
    m_Product->SetIcon(*m_Card->Id);
    m_Product->SetColors(cards.Rarity);
    m_Product->ShowRarity(cards.IsSkin);
    m_CardTypeLabel->SetText(cards.TypeText);
    m_CardProgress->Show(cards);

    const int32_t left = m_Card->MaxQuantity - m_Card->Quantity;
    m_ShopQuantityLabel->SetText(std::to_string(left));
    const bool isAvailable = cards.CardsNeeded > 0 && left > 0;
    ShowOnly(isAvailable ? m_AvailableGroup : m_SoldOutGroup, {m_AvailableGroup, m_SoldOutGroup});
    Prices::ShowThorium(*m_ThoriumCostLabel, Prices::OfNextCard(*m_Card), Prices::GROUPED);
    Prices::ShowThorium(*m_CostForAllLabel, Prices::OfAllCards(*m_Card), Prices::GROUPED);
}

void MarketBuyConfirmationUIViewController::ConfirmPurchase()
{
    if (IsThoriumPackage())
        return BuyPackage();

    const auto buy = WhileAlive(this, &MarketBuyConfirmationUIViewController::MakeCardPurchase);
    if (ThoriumModalUIViewController::Require(Prices::OfNextCard(*m_Card), buy))
        buy();
}

void MarketBuyConfirmationUIViewController::BuyAllCards()
{
    const auto buy = WhileAlive(this, &MarketBuyConfirmationUIViewController::OnPurchaseAllCards);
    if (IsCard() && ThoriumModalUIViewController::Require(Prices::OfAllCards(*m_Card), buy))
        buy();
}

void MarketBuyConfirmationUIViewController::BuyPackage()
{
    if (!m_Package->IsForSale)
        return Notices::Popup(LocalisationManager::Get("mainmenu.market.not_for_sale"));

    const auto onBought = [](const std::string&) { OnPurchaseSuccess(); };
    const auto request =
        StoreManager::Instance()->PurchaseThorium(*m_Package->Id, m_Package->CreditCost, onBought, OnPurchaseFailed);
    if (request->IsInProgress())
        Notices::BeginWait("iap.status.purchasing", CANCEL_TIME);
    else
        Notices::OfferCredits(m_Package->CreditCost);
}

void MarketBuyConfirmationUIViewController::MakeCardPurchase()
{
    if (IsCard() && m_Card->Quantity < m_Card->MaxQuantity)
        TakeCards(1, Prices::OfNextCard(*m_Card));
}

void MarketBuyConfirmationUIViewController::OnPurchaseAllCards()
{
    if (IsCard() && m_Card->Quantity < m_Card->MaxQuantity)
        TakeCards(m_Card->MaxQuantity - m_Card->Quantity, Prices::OfAllCards(*m_Card));
    SendBatch();
}

void MarketBuyConfirmationUIViewController::TakeCards(int32_t quantity, int32_t cost)
{
    if (!IsViewEnabled())
        return; // it was closed during an exchange, and the player keeps his thorium
    if (GameDataManager::Profile()->Balance < cost)
        return Notices::Popup(LocalisationManager::Get("global.error.not_enough_thorium"));

    GameDataManager::Profile()->Balance -= cost;
    m_CurrentPurchaseQuantity += quantity;
    m_CurrentPurchaseCost += cost;
    m_Card->Quantity += quantity;
    GrantCards(m_CardType, *m_Card->Id, quantity);
    ShowOffer();
    Notices::ShowBalances();
}

void MarketBuyConfirmationUIViewController::SendBatch()
{
    const int32_t quantity = std::exchange(m_CurrentPurchaseQuantity, 0);
    const int32_t cost = std::exchange(m_CurrentPurchaseCost, 0);
    const auto onBought = [](int32_t) { OnPurchaseSuccess(); };
    if (quantity > 0)
        StoreManager::Instance()->PurchaseInventoryCard(*m_Card->Id, quantity, cost, onBought, OnPurchaseFailed);
}

void MarketBuyConfirmationUIViewController::OnCloseStart()
{
    BaseUIViewController::OnCloseStart();
    MarketUIViewController::Instance()->UpdateMarket();
    SendBatch();
}

void MarketBuyConfirmationUIViewController::OnPause(bool isPaused)
{
    BaseUIViewController::OnPause(isPaused);
    if (isPaused) // a phone may end the game from here on without a word
        SendBatch();
}

void MarketBuyConfirmationUIViewController::OnQuit()
{
    BaseUIViewController::OnQuit();
    SendBatch();
}

COMPONENT(MarketBuyConfirmationUIViewController)
