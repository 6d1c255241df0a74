#include "economy/store/StoreManager.h"

#include "core/reports/StatsManager.h"
#include "core/text/LocalisationManager.h"
#include "economy/common/Notices.h"
#include "engine/scene/ComponentClass.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"
#include "web/records/SharedRules.h"

using State = PurchaseRequest::PurchaseState;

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
}

static OnWebError Fail(std::shared_ptr<PurchaseRequest> request, StoreManager::OnText onFailedPurchase)
{
    return [=](const WebRequestError& error) {
        Notices::EndWait();
        GameDataManager::UpdatePlayerProfile(); // the service may have booked it all the same
        onFailedPurchase(error.ToString());
        request->State = State::FailedAPI;
    };
}

StoreManager::Request StoreManager::PurchaseSupplyCrate(const std::string& supplyCrateId, int32_t cost,
                                                        OnText onPurchaseComplete, OnText onFailedPurchase)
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
                                                          OnText onFailedPurchase)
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
                                                    OnText onPurchaseComplete, OnText onFailedPurchase)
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
        GameDataManager::UpdatePlayerProfile();
        Notices::Popup(LocalisationManager::Get("iap.error.exchange_failed_x", error.ToString()));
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
