#include "economy/store/StoreManager.h"

#include "core/flow/GameManager.h"
#include "core/reports/StatsManager.h"
#include "core/settings/Settings.h"
#include "core/text/LocalisationManager.h"
#include "economy/common/Notices.h"
#include "economy/crates/CrateOpeningUIViewController.h"
#include "economy/details/ItemInventoryUIViewController.h"
#include "economy/inventory/InventoryUIViewController.h"
#include "economy/market/MarketBuyConfirmationUIViewController.h"
#include "economy/market/MarketUIViewController.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "menus/dock/DockNavUIViewController.h"
#include "menus/dock/MainMenuUIVIewController.h"
#include "menus/preview/PlayerAvatarViewController.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebApi.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"
#include "web/login/AuthenticationManager.h"
#include "web/records/SharedRules.h"

using State = PurchaseRequest::PurchaseState;

// In seconds.
static constexpr float RETRY_SECONDS = 5;
static constexpr float PATIENCE = 60; ///< of who has to wait while the service answers, but not with what he has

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
    GameDataManager::OnLoggedIn.Add(this, [] {
        if (WebApi::IsChanging()) // the login may have brought it, and its answer will count it once more
            WebApi::OnStale(0);
    });
    WebApi::OnStale.Add(this, [this](float lateSeconds) {
        m_FetchTime = std::max(m_FetchTime, Time::Now + lateSeconds);
        if (const auto offer = MarketBuyConfirmationUIViewController::Instance();
            WebApi::IsInDoubt() && offer && offer->IsViewEnabled())
            offer->Close(); // which tells the service of what he has bought there
        if (!std::exchange(m_IsFetching, true))
            FetchPlayer();
    });
}

/// Whether the player is in the menus, without a login or a match on its way, and not being shown what was in a crate.
static bool IsInMenus()
{
    return MainMenuUIVIewController::Instance() && AuthenticationManager::Instance()->Step() == LoginStep::Menu &&
           !GameManager::Instance()->IsLoadingLevel() && !CrateOpeningUIViewController::Instance()->IsRevealing();
}

/// Whether the service has also heard of all that he has done.
static bool IsSettled()
{
    return IsInMenus() && !WebApi::IsChanging() && !MarketBuyConfirmationUIViewController::Instance()->IsViewEnabled();
}

void StoreManager::OnUpdate()
{
    MonoSingleton::OnUpdate();
    // Who searches a match can pay for nothing meanwhile, but must be able to cancel.
    const bool mustWait = WebApi::IsInDoubt() && GameManager::IsMenu() && IsInMenus();
    m_WaitSeconds = mustWait ? m_WaitSeconds + Time::Delta : 0;
    if (mustWait && !Notices::IsWaiting())
        Notices::BeginWait("auth.connecting");
}

/// Takes what the player has. A skin that he is trying on stays: the service will hear of it when he leaves its page.
static void TakePossessions(const Models::Player& player)
{
    std::map<ItemKind, std::optional<std::string>> triedSkins;
    for (const auto kind : {ItemKind::Character, ItemKind::Weapon})
        triedSkins[kind] = ItemInventoryUIViewController::Of(kind)->TriedSkin();
    std::erase_if(player.Inventory->Crates, [](const auto& crate) {
        return crate->Id == GameDataManager::GainedCrateId; // he is still to be shown that he has won it
    });

    GameDataManager::SetInventory(*player.Inventory);
    *GameDataManager::Loadout() = *player.Loadout;
    GameDataManager::RefreshLoadout();
    GameDataManager::LastFreeCrateIssued = player.Profile->LastFreeCrateUnlockTime;
    GameDataManager::MergeProfile(player.Profile);

    for (const auto& [kind, skinId] : triedSkins)
        ItemInventoryUIViewController::Of(kind)->Renew(skinId);
    InventoryUIViewController::Instance()->LoadoutSnapshot();
    InventoryUIViewController::Instance()->UpdateInventory();
    PlayerAvatarViewController::Instance()->UpdatePlayerAvatar();
    DockNavUIViewController::Instance()->UpdatePlayerName();
    MainMenuUIVIewController::Instance()->UpdateCrateSlots();
    MarketUIViewController::Instance()->FetchOffers();
}

/// Whether a reply tells all that the player has, as the login takes it.
static bool IsWhole(const std::shared_ptr<Models::PlayerWithConfig>& player)
{
    return player && player->Loadout && player->Inventory && player->Profile &&
           player->Profile->Id == GameDataManager::PlayerId;
}

void StoreManager::FetchPlayer()
{
    const auto finish = [this] {
        m_IsFetching = false;
        if (WebApi::IsInDoubt())
            Notices::EndWait();
        WebApi::EndDoubts();
    };
    const auto retry = [this](bool isAnswered) {
        // A new login says what is wrong, and lets him try again.
        if (m_WaitSeconds > (isAnswered ? PATIENCE : Settings::Global()->SessionTimeout))
            AuthenticationManager::Instance()->Relogin();
        m_FetchTime = Time::Now + RETRY_SECONDS;
        FetchPlayer();
    };
    const auto onReply = [=, this](const std::shared_ptr<Models::PlayerWithConfig>& player, int changes) {
        if (!IsWhole(player))
            return retry(true);
        if (!IsSettled() || WebApi::SendAgain() || changes != WebApi::ChangeCount())
            return FetchPlayer();
        TakePossessions(*player);
        finish();
    };
    const auto onError = [=](const WebRequestError& error, const std::string& session) {
        if (error.HttpStatusCode == HttpStatusCode::Unauthorized && session == GameDataManager::SessionToken)
            return finish(); // the next login brings all
        retry(error.HttpStatusCode != HttpStatusCode());
    };
    const auto fetch = [=] {
        WebClient::GetPlayer(
            GameDataManager::PlayerId, false,
            [=, changes = WebApi::ChangeCount()](const auto& player) { onReply(player, changes); },
            [=, session = GameDataManager::SessionToken](const auto& error) { onError(error, session); });
    };
    GameManager::Instance()->InvokeWhenReady(fetch, [this] { return Time::Now >= m_FetchTime && IsSettled(); });
}

static OnWebError Fail(std::shared_ptr<PurchaseRequest> request, OnWebError onFailedPurchase)
{
    return [=](const WebRequestError& error) {
        onFailedPurchase(error);
        request->State = State::FailedAPI;
    };
}

static OnWebError EndWaitAndFail(std::shared_ptr<PurchaseRequest> request, OnWebError onFailedPurchase)
{
    return [fail = Fail(std::move(request), std::move(onFailedPurchase))](const WebRequestError& error) {
        Notices::EndWait();
        fail(error);
    };
}

StoreManager::Request StoreManager::PurchaseSupplyCrate(const std::string& supplyCrateId, int32_t cost,
                                                        OnText onPurchaseComplete, OnWebError onFailedPurchase)
{
    if (GameDataManager::Profile()->CreditBalance < cost)
        return std::make_shared<PurchaseRequest>(State::FailedNotEnoughCurrency);

    GameDataManager::Profile()->CreditBalance -= cost;
    const auto request = std::make_shared<PurchaseRequest>();
    const auto onBought = [=](const std::string& crateId) {
        Notices::EndWait();
        GameDataManager::InventoryCrates.Remove(SharedRules::BOUGHT_CRATE_SLOT); // the caller opens it
        onPurchaseComplete(crateId);
        request->State = State::Successful;
    };
    const auto onReply = [=](std::shared_ptr<Models::CratePurchaseResponse> reply) {
        TakeBalance(GameDataManager::Profile()->CreditBalance, reply->CreditBalance);
        onBought(reply->CrateId.value_or(""));
    };
    const auto findBought = [] { return GameDataManager::InventoryCrates.Find(SharedRules::BOUGHT_CRATE_SLOT); };
    const auto judge =
        UnlessMade([=] { return findBought() && findBought()->Type == supplyCrateId; },
                   [=] { onBought(findBought()->Id.value_or("")); }, EndWaitAndFail(request, onFailedPurchase));
    WebClient::BuySupplyCrate(GameDataManager::PlayerId, supplyCrateId, onReply, judge);
    return request;
}

StoreManager::Request StoreManager::PurchaseInventoryCard(const std::string& cardId, int32_t quantity, int32_t cost,
                                                          std::function<void(int32_t)> onPurchaseComplete,
                                                          OnWebError onFailedPurchase)
{
    // Nobody waits for cards: a wait that is on the screen by now is for something else.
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

    auto& last = m_ThoriumPurchases[productId];
    if (last && last->IsInProgress())
        return last; // he no longer wanted to wait for it

    const auto request = std::make_shared<PurchaseRequest>();
    last = request;
    const auto onReply = [=](std::shared_ptr<Models::PurchaseResponseBase> reply) {
        Notices::EndWait();
        TakeBalance(GameDataManager::Profile()->Balance, reply->Balance);
        TakeBalance(GameDataManager::Profile()->CreditBalance, reply->CreditBalance);
        const auto packId = reply->PurchasedItemId.value_or("");
        onPurchaseComplete(packId);
        request->State = State::Successful;
        StatsManager::Instance.Economy.ThoriumPurchase(packId);
    };
    WebClient::BuyThoriumPackage(GameDataManager::PlayerId, productId, onReply,
                                 EndWaitAndFail(request, onFailedPurchase));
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
        Log::Info(error.ToString());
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
