#pragma once

#include "core/reports/StatsModuleEconomy.h"
#include "economy/items/ItemKind.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"

/// One of two things, which needn't be of the same type.
template <ItemKind KIND> constexpr auto& ByKind(auto&& ofCharacters, auto&& ofWeapons)
{
    if constexpr (KIND == ItemKind::Character)
        return ofCharacters;
    else
        return ofWeapons;
}

/// Where the cache keeps the items of a kind, and how the service is asked about them.
template <ItemKind KIND> class ItemTraits
{
    using Cache = GameDataManager;
    using Occasion = StatsModuleEconomy::EventType;
    using Reply = Models::Inventory;

public:
    static constexpr auto CARDS = ByKind<KIND>(CardType::Character, CardType::Weapon);
    static constexpr auto SKIN_CARDS = ByKind<KIND>(CardType::CharacterSkin, CardType::WeaponSkin);
    static constexpr auto UNLOCK_EVENT = ByKind<KIND>(Occasion::CharacterSkinUnlock, Occasion::WeaponSkinUnlock);

    static constexpr auto& Items = ByKind<KIND>(Cache::Characters, Cache::Weapons);
    static constexpr auto& Skins = ByKind<KIND>(Cache::CharacterSkins, Cache::WeaponSkins);
    static constexpr auto& OwnedItems = ByKind<KIND>(Cache::InventoryCharacters, Cache::InventoryWeapons);
    static constexpr auto& OwnedSkins = ByKind<KIND>(Cache::InventoryCharacterSkins, Cache::InventoryWeaponSkins);

    static constexpr auto ITEM_OF_SKIN =
        ByKind<KIND>(&Models::CharacterSkin::CharacterId, &Models::WeaponSkin::WeaponId);
    static constexpr auto ID_OF_OWNED_SKIN =
        ByKind<KIND>(&Models::InventoryCharacterSkin::CharacterSkinId, &Models::InventoryWeaponSkin::WeaponSkinId);
    static constexpr auto ITEMS_IN_REPLY = ByKind<KIND>(&Reply::Characters, &Reply::Weapons);
    static constexpr auto SKINS_IN_REPLY = ByKind<KIND>(&Reply::CharacterSkins, &Reply::WeaponSkins);

    static constexpr auto AddItem = ByKind<KIND>(&Cache::AddInventoryCharacter, &Cache::AddInventoryWeapon);
    static constexpr auto AddSkin = ByKind<KIND>(&Cache::AddInventoryCharacterSkin, &Cache::AddInventoryWeaponSkin);
    static constexpr auto Upgrade = ByKind<KIND>(&WebClient::UpgradeCharacter, &WebClient::UpgradeWeapon);
    static constexpr auto UnlockSkin = ByKind<KIND>(&WebClient::UnlockCharacterSkin, &WebClient::UnlockWeaponSkin);
    static constexpr auto ApplySkin = ByKind<KIND>(&WebClient::ApplyCharacterSkin, &WebClient::ApplyWeaponSkin);
    static constexpr auto RemoveSkin = ByKind<KIND>(&WebClient::RemoveCharacterSkin, &WebClient::RemoveWeaponSkin);
};

/// Calls a function with the traits of a kind.
auto WithTraits(ItemKind kind, const auto& use)
{
    return kind == ItemKind::Character ? use(ItemTraits<ItemKind::Character>()) : use(ItemTraits<ItemKind::Weapon>());
}
