#pragma once

#include "web/client/WebCallbacks.h"

#include <cstdint>
#include <string>

namespace Velunor::Api::Models
{
struct CardShop;
struct CrateContents;
struct CratePurchaseResponse;
struct Inventory;
struct LoadoutCharacter;
struct LoadoutWeapon;
struct PurchaseResponseBase;
struct PurchaseResponseCard;
}

/// What the web API does with the player's money and inventory. The reply tells what the player has then.
class ShopRequests
{
public:
    /// Fetches the cards that the player can buy now.
    static void GetMarketCards(const std::string& playerId, OnRecord<Models::CardShop> onSuccess = {},
                               OnWebError onError = {});

    /// Buys cards that are on offer.
    static void BuyInventoryCard(const std::string& playerId, const std::string& cardId, int32_t quantity,
                                 OnRecord<Models::PurchaseResponseCard> onSuccess = {}, OnWebError onError = {});

    /// Buys a package of thorium for credits.
    static void BuyThoriumPackage(const std::string& playerId, const std::string& packageId,
                                  OnRecord<Models::PurchaseResponseBase> onSuccess = {}, OnWebError onError = {});

    /// Exchanges credits for this much thorium.
    static void ExchangeCredits(const std::string& playerId, int32_t thoriumAmount,
                                OnRecord<Models::PurchaseResponseBase> onSuccess = {}, OnWebError onError = {});

    /// Buys a crate of a kind, still closed.
    static void BuySupplyCrate(const std::string& playerId, const std::string& crateId,
                               OnRecord<Models::CratePurchaseResponse> onSuccess = {}, OnWebError onError = {});

    /// Buys a weapon or kit.
    static void BuyWeapon(const std::string& playerId, const std::string& weaponId,
                          OnRecord<Models::Inventory> onSuccess = {}, OnWebError onError = {});
    static void BuyKit(const std::string& playerId, const std::string& kitId,
                       OnRecord<Models::Inventory> onSuccess = {}, OnWebError onError = {});

    /// Raises a character or weapon by one level.
    static void UpgradeCharacter(const std::string& playerId, const std::string& characterId,
                                 OnRecord<Models::Inventory> onSuccess = {}, OnWebError onError = {});
    static void UpgradeWeapon(const std::string& playerId, const std::string& weaponId,
                              OnRecord<Models::Inventory> onSuccess = {}, OnWebError onError = {});

    /// Unlocks a skin with the player's cards.
    static void UnlockCharacterSkin(const std::string& playerId, const std::string& characterSkinId,
                                    OnRecord<Models::Inventory> onSuccess = {}, OnWebError onError = {});
    static void UnlockWeaponSkin(const std::string& playerId, const std::string& weaponSkinId,
                                 OnRecord<Models::Inventory> onSuccess = {}, OnWebError onError = {});

    /// Puts a skin on.
    static void ApplyCharacterSkin(const std::string& playerId, const std::string& characterId,
                                   const std::string& characterSkinId,
                                   OnRecord<Models::LoadoutCharacter> onSuccess = {}, OnWebError onError = {});
    static void ApplyWeaponSkin(const std::string& playerId, const std::string& weaponId,
                                const std::string& weaponSkinId, OnRecord<Models::LoadoutWeapon> onSuccess = {},
                                OnWebError onError = {});

    /// Takes the skin off again.
    static void RemoveCharacterSkin(const std::string& playerId, const std::string& characterId,
                                    OnRecord<Models::LoadoutCharacter> onSuccess = {}, OnWebError onError = {});
    static void RemoveWeaponSkin(const std::string& playerId, const std::string& weaponId,
                                 OnRecord<Models::LoadoutWeapon> onSuccess = {}, OnWebError onError = {});

    /// Begins to unlock a crate of the inventory, which takes its time.
    static void StartOpenCrate(const std::string& playerId, const std::string& inventoryCrateId,
                               std::function<void(std::string)> onSuccess = {}, OnWebError onError = {});

    /// Opens a crate that is unlocked.
    static void FinishOpenCrate(const std::string& playerId, const std::string& inventoryCrateId,
                                OnRecord<Models::CrateContents> onSuccess = {}, OnWebError onError = {});

    /// Opens a crate at once, for credits.
    static void BuyCrate(const std::string& playerId, const std::string& inventoryCrateId,
                         OnRecord<Models::CrateContents> onSuccess = {}, OnWebError onError = {});

    /// Opens the free crate of the day.
    static void OpenFreeCrate(const std::string& playerId, OnRecord<Models::CrateContents> onSuccess = {},
                              OnWebError onError = {});
};
