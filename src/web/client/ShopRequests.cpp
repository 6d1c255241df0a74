#include "web/client/ShopRequests.h"

#include "web/client/WebApi.h"
#include "web/records/Crates.h"
#include "web/records/Shop.h"

using namespace Velunor::Api::Models;

/// Makes a request a POST with a body where the address already says all.
static const HttpFields PADDING{{"padding", "padding"}};

void ShopRequests::GetMarketCards(const std::string& playerId, OnRecord<CardShop> onSuccess, OnWebError onError)
{
    WebApi::Get("/shop/{player}?session_token={token}", {{"player", playerId}}, onSuccess, onError);
}

void ShopRequests::BuyInventoryCard(const std::string& playerId, const std::string& cardId, int32_t quantity,
                                    OnRecord<PurchaseResponseCard> onSuccess, OnWebError onError)
{
    WebApi::Post("/shop/cards/{card}?session_token={token}", {{"card", cardId}},
                 {{"player_id", playerId}, {"quantity", std::to_string(quantity)}}, onSuccess, onError);
}

void ShopRequests::BuyThoriumPackage(const std::string& playerId, const std::string& packageId,
                                     OnRecord<PurchaseResponseBase> onSuccess, OnWebError onError)
{
    WebApi::Post("/shop/thorium/{package}?session_token={token}", {{"package", packageId}}, {{"player_id", playerId}},
                 onSuccess, onError);
}

void ShopRequests::ExchangeCredits(const std::string& playerId, int32_t thoriumAmount,
                                   OnRecord<PurchaseResponseBase> onSuccess, OnWebError onError)
{
    WebApi::Post("/shop/exchange/?session_token={token}", {},
                 {{"player_id", playerId}, {"required_thorium", std::to_string(thoriumAmount)}}, onSuccess, onError);
}

void ShopRequests::BuySupplyCrate(const std::string& playerId, const std::string& crateId,
                                  OnRecord<CratePurchaseResponse> onSuccess, OnWebError onError)
{
    WebApi::Post("/shop/crates/{crate}?session_token={token}", {{"crate", crateId}}, {{"player_id", playerId}},
                 onSuccess, onError);
}

void ShopRequests::BuyWeapon(const std::string& playerId, const std::string& weaponId, OnRecord<Inventory> onSuccess,
                             OnWebError onError)
{
    WebApi::Post("/weapons/{weapon}?session_token={token}", {{"weapon", weaponId}}, {{"player_id", playerId}},
                 onSuccess, onError);
}

void ShopRequests::BuyKit(const std::string& playerId, const std::string& kitId, OnRecord<Inventory> onSuccess,
                          OnWebError onError)
{
    WebApi::Post("/kits/{kit}?session_token={token}", {{"kit", kitId}}, {{"player_id", playerId}}, onSuccess, onError);
}

void ShopRequests::UpgradeCharacter(const std::string& playerId, const std::string& characterId,
                                    OnRecord<Inventory> onSuccess, OnWebError onError)
{
    WebApi::Post("/inventories/{player}/characters/{character}/upgrade?session_token={token}",
                 {{"player", playerId}, {"character", characterId}}, {{"player_id", playerId}}, onSuccess, onError);
}

void ShopRequests::UpgradeWeapon(const std::string& playerId, const std::string& weaponId,
                                 OnRecord<Inventory> onSuccess, OnWebError onError)
{
    WebApi::Post("/inventories/{player}/weapons/{weapon}/upgrade?session_token={token}",
                 {{"player", playerId}, {"weapon", weaponId}}, {{"player_id", playerId}}, onSuccess, onError);
}

void ShopRequests::UnlockCharacterSkin(const std::string& playerId, const std::string& characterSkinId,
                                       OnRecord<Inventory> onSuccess, OnWebError onError)
{
    WebApi::Post("/inventories/{player}/character_skins/{skin}/unlock?session_token={token}",
                 {{"player", playerId}, {"skin", characterSkinId}}, {{"player_id", playerId}}, onSuccess, onError);
}

void ShopRequests::UnlockWeaponSkin(const std::string& playerId, const std::string& weaponSkinId,
                                    OnRecord<Inventory> onSuccess, OnWebError onError)
{
    WebApi::Post("/inventories/{player}/weapon_skins/{skin}/unlock?session_token={token}",
                 {{"player", playerId}, {"skin", weaponSkinId}}, {{"player_id", playerId}}, onSuccess, onError);
}

void ShopRequests::ApplyCharacterSkin(const std::string& playerId, const std::string& characterId,
                                      const std::string& characterSkinId, OnRecord<LoadoutCharacter> onSuccess,
                                      OnWebError onError)
{
    WebApi::Post("/inventories/{player}/character_skins/{skin}/apply?session_token={token}",
                 {{"player", playerId}, {"skin", characterSkinId}},
                 {{"player_id", playerId}, {"character_id", characterId}}, onSuccess, onError);
}

void ShopRequests::ApplyWeaponSkin(const std::string& playerId, const std::string& weaponId,
                                   const std::string& weaponSkinId, OnRecord<LoadoutWeapon> onSuccess,
                                   OnWebError onError)
{
    WebApi::Post("/inventories/{player}/weapon_skins/{skin}/apply?session_token={token}",
                 {{"player", playerId}, {"skin", weaponSkinId}}, {{"player_id", playerId}, {"weapon_id", weaponId}},
                 onSuccess, onError);
}

void ShopRequests::RemoveCharacterSkin(const std::string& playerId, const std::string& characterId,
                                       OnRecord<LoadoutCharacter> onSuccess, OnWebError onError)
{
    WebApi::Post("/inventories/{player}/character_skins/remove?session_token={token}", {{"player", playerId}},
                 {{"player_id", playerId}, {"character_id", characterId}}, onSuccess, onError);
}

void ShopRequests::RemoveWeaponSkin(const std::string& playerId, const std::string& weaponId,
                                    OnRecord<LoadoutWeapon> onSuccess, OnWebError onError)
{
    WebApi::Post("/inventories/{player}/weapon_skins/remove?session_token={token}", {{"player", playerId}},
                 {{"player_id", playerId}, {"weapon_id", weaponId}}, onSuccess, onError);
}

void ShopRequests::StartOpenCrate(const std::string& playerId, const std::string& inventoryCrateId,
                                  std::function<void(std::string)> onSuccess, OnWebError onError)
{
    WebApi::Post("/players/{player}/inventory/crates/{crate}/start_open?session_token={token}",
                 {{"player", playerId}, {"crate", inventoryCrateId}}, PADDING, onSuccess, onError);
}

void ShopRequests::FinishOpenCrate(const std::string& playerId, const std::string& inventoryCrateId,
                                   OnRecord<CrateContents> onSuccess, OnWebError onError)
{
    WebApi::PostOnce("/players/{player}/inventory/crates/{crate}/finish_open?session_token={token}",
                     {{"player", playerId}, {"crate", inventoryCrateId}}, PADDING, onSuccess, onError);
}

void ShopRequests::BuyCrate(const std::string& playerId, const std::string& inventoryCrateId,
                            OnRecord<CrateContents> onSuccess, OnWebError onError)
{
    WebApi::PostOnce("/players/{player}/inventory/crates/{crate}/buy?session_token={token}",
                     {{"player", playerId}, {"crate", inventoryCrateId}}, PADDING, onSuccess, onError);
}

void ShopRequests::OpenFreeCrate(const std::string& playerId, OnRecord<CrateContents> onSuccess, OnWebError onError)
{
    WebApi::PostOnce("/players/{player}/inventory/crates/open_free_crate?session_token={token}", {{"player", playerId}},
                     PADDING, onSuccess, onError);
}
