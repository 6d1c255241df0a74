#include "server/web/Booking.h"
#include "server/web/Cards.h"
#include "server/web/Route.h"

/// Takes an item to its next level, for cards and thorium.
static Models::Inventory Upgrade(Call& call, CardType type, const std::string& itemId, int32_t& level, int maxLevel)
{
    if (level >= maxLevel)
        throw Refusal(HttpStatusCode::Conflict, "There is no higher level");
    ++level;
    const auto& catalogue = call.State.Catalogue;
    const auto& cost = **std::ranges::find(catalogue.ItemUpgradeCosts, level, &Models::ItemUpgradeCost::Id);
    TakeCards(call, type, itemId, cost.CardCost);
    Pay(call.Player.Profile->Balance, cost.ThoriumCost);
    AddXp(catalogue, *call.Player.Profile,
          (*std::ranges::find(catalogue.CardUpgradeXpValues, level, &Models::CardUpgradeXpValue::Id))->XpValue);
    return *call.Player.Inventory;
}

static Models::Inventory UpgradeCharacter(Call& call)
{
    const auto id = call.Get("character");
    const int maxLevel = Need(call.State.Catalogue.Characters, id)->MaxUpgradeLevel;
    return Upgrade(call, CardType::Character, id, Need(call.Player.Inventory->Characters, id)->Level, maxLevel);
}

static Models::Inventory UpgradeWeapon(Call& call)
{
    const auto id = call.Get("weapon");
    const int maxLevel = Need(call.State.Catalogue.Weapons, id)->MaxUpgradeLevel;
    return Upgrade(call, CardType::Weapon, id, Need(call.Player.Inventory->Weapons, id)->Level, maxLevel);
}

/// Takes what a skin costs, and adds it to the owned ones, unless that was done and only the answer got lost.
template <class Skin, class Owned>
static void Unlock(Call& call, CardType type, const Skin& skin, Models::ListOf<Owned>& skins, const Owned& owned)
{
    if (FindById(skins, skin.Id))
        return;
    if (call.Player.Profile->Level < skin.LevelLock)
        throw Refusal(HttpStatusCode::Conflict, "The player's level is too low for this skin");
    TakeCards(call, type, *skin.Id, skin.CardCost);
    Pay(call.Player.Profile->Balance, skin.Price);
    skins.push_back(std::make_shared<Owned>(owned));
}

static Models::Inventory UnlockCharacterSkin(Call& call)
{
    auto& inventory = *call.Player.Inventory;
    const auto skin = Need(call.State.Catalogue.CharacterSkins, call.Get("skin"));
    Unlock(call, CardType::CharacterSkin, *skin, inventory.CharacterSkins, {skin->CharacterId, skin->Id, "", skin->Id});
    return inventory;
}

static Models::Inventory UnlockWeaponSkin(Call& call)
{
    auto& inventory = *call.Player.Inventory;
    const auto skin = Need(call.State.Catalogue.WeaponSkins, call.Get("skin"));
    Unlock(call, CardType::WeaponSkin, *skin, inventory.WeaponSkins, {skin->WeaponId, skin->Id, skin->Id});
    return inventory;
}

/// Dresses an owned item in a skin, or takes its skin off.
template <class Item>
static Item Dress(const Models::ListOf<Item>& items, const std::string& itemId, std::string skinId)
{
    const auto item = Need(items, itemId);
    item->SkinId = std::move(skinId);
    return *item;
}

static Models::LoadoutCharacter ApplyCharacterSkin(Call& call)
{
    const auto& inventory = *call.Player.Inventory;
    const auto skin = Need(inventory.CharacterSkins, call.Get("skin"));
    return Dress(inventory.Characters, *skin->CharacterId, *skin->Id);
}

static Models::LoadoutWeapon ApplyWeaponSkin(Call& call)
{
    const auto& inventory = *call.Player.Inventory;
    const auto skin = Need(inventory.WeaponSkins, call.Get("skin"));
    return Dress(inventory.Weapons, *skin->WeaponId, *skin->Id);
}

static Models::LoadoutCharacter RemoveCharacterSkin(Call& call)
{
    return Dress(call.Player.Inventory->Characters, call.Get("character_id"), "");
}

static Models::LoadoutWeapon RemoveWeaponSkin(Call& call)
{
    return Dress(call.Player.Inventory->Weapons, call.Get("weapon_id"), "");
}

std::span<const Route> InventoryRoutes()
{
    static constexpr Route ROUTES[] = {
        {"POST", "/inventories/{player}/characters/{character}/upgrade", Reply<UpgradeCharacter>},
        {"POST", "/inventories/{player}/weapons/{weapon}/upgrade", Reply<UpgradeWeapon>},
        {"POST", "/inventories/{player}/character_skins/{skin}/unlock", Reply<UnlockCharacterSkin>},
        {"POST", "/inventories/{player}/weapon_skins/{skin}/unlock", Reply<UnlockWeaponSkin>},
        {"POST", "/inventories/{player}/character_skins/{skin}/apply", Reply<ApplyCharacterSkin>},
        {"POST", "/inventories/{player}/weapon_skins/{skin}/apply", Reply<ApplyWeaponSkin>},
        {"POST", "/inventories/{player}/character_skins/remove", Reply<RemoveCharacterSkin>},
        {"POST", "/inventories/{player}/weapon_skins/remove", Reply<RemoveWeaponSkin>},
    };
    return ROUTES;
}
