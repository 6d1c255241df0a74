#pragma once

#include "core/util/MonoSingleton.h"
#include "economy/store/PurchaseRequest.h"
#include "web/client/WebCallbacks.h"

/// Takes all that is bought for credits or thorium to the service, and keeps the player's balances in step. Every
/// answer ends the player's wait, but that to cards, which are his at once. When the game may show what is no longer
/// so, it fetches what the player has; until then he has to wait if an unanswered change may have been made, but not
/// for ever: a new login helps him.
class StoreManager : public MonoSingleton<StoreManager>
{
public:
    using Request = std::shared_ptr<const PurchaseRequest>;
    using OnText = std::function<void(const std::string&)>;

    /// Buys a crate for credits, which are paid at once. It calls back with the id of the player's new crate.
    Request PurchaseSupplyCrate(const std::string& supplyCrateId, int32_t cost, OnText onPurchaseComplete,
                                OnWebError onFailedPurchase);

    /// Buys cards of an offer that the caller has booked already. It calls back with the price of the next one.
    Request PurchaseInventoryCard(const std::string& cardId, int32_t quantity, int32_t cost,
                                  std::function<void(int32_t)> onPurchaseComplete, OnWebError onFailedPurchase);

    /// Buys a pack of thorium for credits. It calls back with the pack's id.
    Request PurchaseThorium(const std::string& productId, int32_t cost, OnText onPurchaseComplete,
                            OnWebError onFailedPurchase);

    /// Pays credits for so much thorium, which the caller adds when he is called back.
    void ExchangeCredits(int32_t requiredThoriumAmount, std::function<void()> onSuccess = {});

    /// Fetches the cards on offer. It also calls back when that fails, and the old offers stay.
    void UpdateMarket(std::function<void()> onSuccess = {});

    DESCRIBE_AFTER(MonoSingleton, StoreManager)

private:
    void OnCreate() override;
    void OnUpdate() override;

    /// Fetches all that the player has, as soon as nothing that he does or is given is half done.
    void FetchPlayer();

    bool m_IsFetching = false;                         ///< or about to
    double m_FetchTime = 0;                            ///< before which a late service may still be at work
    float m_WaitSeconds = 0;                           ///< since a change in doubt has begun to keep him waiting
    std::map<std::string, Request> m_ThoriumPurchases; ///< the last one of each pack
};
