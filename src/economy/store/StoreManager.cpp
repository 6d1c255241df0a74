#include "economy/store/StoreManager.h"

#include "core/flow/GameManager.h"
#include "core/reports/StatsManager.h"
#include "core/text/LocalisationManager.h"
#include "economy/common/Notices.h"
#include "economy/crates/CrateOpeningUIViewController.h"
#include "economy/details/ItemInventoryUIViewController.h"
#include "economy/inventory/InventoryUIViewController.h"
#include "economy/market/MarketBuyConfirmationUIViewController.h"
#include "economy/market/MarketUIViewController.h"
#include "engine/scene/ComponentClass.h"
#include "menus/dock/DockNavUIViewController.h"
#include "menus/dock/MainMenuUIVIewController.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebApi.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"
#include "web/records/SharedRules.h"

using State = PurchaseRequest::PurchaseState;

static constexpr float RETRY_SECONDS = 5;

/// Takes a balance from a reply, in which a negative one stands for none.
static void TakeBalance(int32_t& balance, int32_t told)
{
    if (told >= 0)
        balance = told;
}

void StoreManager::OnCreate()
{
    MonoSingleton::OnCreate();
    GameDataManager::OnProfileUpdated.Add(this, Notices::ShowBalances);
    WebApi::OnChangeFailed.Add(this, [this] {
        if (!std::exchange(m_IsFetching, true))
            FetchPlayer();
    });
}

/// Whether the player is in the menus, the service has heard of all that he has done, and he has got all that it gave.
static bool IsSettled()
{
    return MainMenuUIVIewController::Instance() && !WebApi::IsChanging() && GameDataManager::GainedCrateId.empty() &&
           !MarketBuyConfirmationUIViewController::Instance()->IsViewEnabled() &&
           !CrateOpeningUIViewController::Instance()->IsViewEnabled();
}

/// Shows in the menus what the player has by now.
static void ShowPossessions()
{
    DockNavUIViewController::Instance()->UpdatePlayerName();
    MainMenuUIVIewController::Instance()->UpdateCrateSlots();
    MarketUIViewController::Instance()->FetchOffers();
    InventoryUIViewController::Instance()->UpdateInventory();
    for (const auto kind : {ItemKind::Character, ItemKind::Weapon})
    {
        ItemInventoryUIViewController::Of(kind)->UpdateDetails();
        ItemInventoryUIViewController::Of(kind)->UpdateSkins();
    }
}

/// Takes what the player has. What he has chosen, his loadout and skins, stays: it may not be sent yet.
static void TakePossessions(const Models::Player& player)
{
    if (!player.Profile || player.Profile->Id != GameDataManager::PlayerId || !player.Inventory)
        return;
    for (const auto kind : {ItemKind::Character, ItemKind::Weapon})
        CatalogueItem::TakeOwned(kind, *player.Inventory);
    GameDataManager::SetInventory(*player.Inventory);
    GameDataManager::LastFreeCrateIssued = player.Profile->LastFreeCrateUnlockTime;
    GameDataManager::MergeProfile(player.Profile);
    ShowPossessions();
}

void StoreManager::FetchPlayer()
{
    const auto fetch = [this] {
        const int changes = WebApi::ChangeCount();
        const auto onReply = [=, this](const std::shared_ptr<Models::PlayerWithConfig>& player) {
            if (!IsSettled() || changes != WebApi::ChangeCount())
                return FetchPlayer();
            m_IsFetching = false;
            TakePossessions(*player);
        };
        const auto onError = [this](const WebRequestError& error) {
            m_IsFetching = error.HttpStatusCode != HttpStatusCode::Unauthorized; // else the next login brings all
            if (m_IsFetching)
                GameManager::Instance()->InvokeInSeconds([this] { FetchPlayer(); }, RETRY_SECONDS);
        };
        WebClient::GetPlayer(GameDataManager::PlayerId, false, onReply, onError);
    };
    GameManager::Instance()->InvokeWhenReady(fetch, IsSettled);
}

static OnWebError Fail(std::shared_ptr<PurchaseRequest> request, OnWebError onFailedPurchase)
{
    return [=](const WebRequestError& error) {
        Notices::EndWait();
        onFailedPurchase(error);
        request->State = State::FailedAPI;
    };
}

StoreManager::Request StoreManager::PurchaseSupplyCrate(const std::string& supplyCrateId, int32_t cost,
                                                        OnText onPurchaseComplete, OnWebError onFailedPurchase)
{
    const int32_t due = m_FailedCrate == supplyCrateId ? 0 : cost; // it may be paid for already
    if (GameDataManager::Profile()->CreditBalance < due)
        return std::make_shared<PurchaseRequest>(State::FailedNotEnoughCurrency);

    GameDataManager::Profile()->CreditBalance -= due;
    const auto request = std::make_shared<PurchaseRequest>();
    const auto onReply = [=, this](std::shared_ptr<Models::CratePurchaseResponse> reply) {
        if (m_FailedCrate == supplyCrateId)
            m_FailedCrate.clear();
        Notices::EndWait();
        TakeBalance(GameDataManager::Profile()->CreditBalance, reply->CreditBalance);
        GameDataManager::InventoryCrates.Remove(SharedRules::BOUGHT_CRATE_SLOT); // the caller opens it
        onPurchaseComplete(reply->CrateId.value_or(""));
        request->State = State::Successful;
    };
    const auto onError = [=, this, fail = Fail(request, onFailedPurchase)](const WebRequestError& error) {
        m_FailedCrate = supplyCrateId;
        fail(error);
    };
    WebClient::BuySupplyCrate(GameDataManager::PlayerId, supplyCrateId, onReply, onError);
    return request;
}

StoreManager::Request StoreManager::PurchaseInventoryCard(const std::string& cardId, int32_t quantity, int32_t cost,
                                                          std::function<void(int32_t)> onPurchaseComplete,
                                                          OnWebError onFailedPurchase)
{
    const auto request = std::make_shared<PurchaseRequest>();
    const auto onReply = [=](std::shared_ptr<Models::PurchaseResponseCard> reply) {
        // The player may have bought more meanwhile, of which the service doesn't know yet.
        auto& thorium = GameDataManager::Profile()->Balance;
        TakeBalance(thorium, std::min(thorium, reply->Balance));
        onPurchaseComplete(reply->NewCardCost);
        request->State = State::Successful;
        StatsManager::Instance.Economy.SinkCurrency(StatsModuleEconomy::Currencies::Thorium, cost,
                                                    StatsModuleEconomy::EventType::CardPurchase,
                                                    reply->CardId.value_or(""));
    };
    WebClient::BuyInventoryCard(GameDataManager::PlayerId, cardId, quantity, onReply, Fail(request, onFailedPurchase));
    return request;
}

StoreManager::Request StoreManager::PurchaseThorium(const std::string& productId, int32_t cost,
                                                    OnText onPurchaseComplete, OnWebError onFailedPurchase)
{
    const auto pack = GameDataManager::ThoriumPacks.Find(productId);
    if (!pack)
        return std::make_shared<PurchaseRequest>(State::Failed);
    if (!pack->IsForSale || GameDataManager::Profile()->CreditBalance < cost)
        return std::make_shared<PurchaseRequest>(State::FailedNotEnoughCurrency);

    const auto request = std::make_shared<PurchaseRequest>();
    const auto onReply = [=](std::shared_ptr<Models::PurchaseResponseBase> reply) {
        Notices::EndWait();
        TakeBalance(GameDataManager::Profile()->Balance, reply->Balance);
        TakeBalance(GameDataManager::Profile()->CreditBalance, reply->CreditBalance);
        const auto packId = reply->PurchasedItemId.value_or("");
        onPurchaseComplete(packId);
        request->State = State::Successful;
        StatsManager::Instance.Economy.ThoriumPurchase(packId);
    };
    WebClient::BuyThoriumPackage(GameDataManager::PlayerId, productId, onReply, Fail(request, onFailedPurchase));
    return request;
}

void StoreManager::ExchangeCredits(int32_t requiredThoriumAmount, std::function<void()> onSuccess)
{
    const auto onReply = [=](std::shared_ptr<Models::PurchaseResponseBase> reply) {
        Notices::EndWait();
        TakeBalance(GameDataManager::Profile()->CreditBalance, reply->CreditBalance);
        if (onSuccess)
            onSuccess();
        StatsManager::Instance.Economy.ExchangeCredits(requiredThoriumAmount,
                                                       SharedRules::PriceOfThorium(requiredThoriumAmount));
    };
    const auto onError = [](const WebRequestError& error) {
        Notices::EndWait();
        Notices::Popup(error.Explain(LocalisationManager::Get("iap.error.exchange_failed_x", error.ToString())));
    };
    Notices::BeginWait("iap.status.processing");
    WebClient::ExchangeCredits(GameDataManager::PlayerId, requiredThoriumAmount, onReply, onError);
}

void StoreManager::UpdateMarket(std::function<void()> onSuccess)
{
    const auto goOn = [onSuccess] {
        if (onSuccess)
            onSuccess();
    };
    const auto onReply = [goOn](std::shared_ptr<Models::CardShop> shop) {
        GameDataManager::CardShop = std::move(shop);
        goOn();
    };
    WebClient::GetMarketCards(GameDataManager::PlayerId, onReply, [goOn](const WebRequestError&) { goOn(); });
}

COMPONENT(StoreManager)
