#pragma once

#include "core/reports/StatsModuleEconomy.h"
#include "economy/items/ItemKind.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"

/// Where the cache keeps characters, and how the service is asked about them.
struct CharacterTraits
{
    static constexpr auto CARDS = CardType::Character;
    static constexpr auto SKIN_CARDS = CardType::CharacterSkin;
    static constexpr auto UNLOCK_EVENT = StatsModuleEconomy::EventType::CharacterSkinUnlock;

    static constexpr auto& Items = GameDataManager::Characters;
    static constexpr auto& Skins = GameDataManager::CharacterSkins;
    static constexpr auto& OwnedItems = GameDataManager::InventoryCharacters;
    static constexpr auto& OwnedSkins = GameDataManager::InventoryCharacterSkins;

    static constexpr auto ITEM_OF_SKIN = &Models::CharacterSkin::CharacterId;
    static constexpr auto ID_OF_OWNED_SKIN = &Models::InventoryCharacterSkin::CharacterSkinId;
    static constexpr auto ITEMS_IN_REPLY = &Models::Inventory::Characters;
    static constexpr auto SKINS_IN_REPLY = &Models::Inventory::CharacterSkins;

    static constexpr auto AddItem = &GameDataManager::AddInventoryCharacter;
    static constexpr auto AddSkin = &GameDataManager::AddInventoryCharacterSkin;
    static constexpr auto Upgrade = &WebClient::UpgradeCharacter;
    static constexpr auto UnlockSkin = &WebClient::UnlockCharacterSkin;
    static constexpr auto ApplySkin = &WebClient::ApplyCharacterSkin;
    static constexpr auto RemoveSkin = &WebClient::RemoveCharacterSkin;
};

/// The same for weapons.
struct WeaponTraits
{
    static constexpr auto CARDS = CardType::Weapon;
    static constexpr auto SKIN_CARDS = CardType::WeaponSkin;
    static constexpr auto UNLOCK_EVENT = StatsModuleEconomy::EventType::WeaponSkinUnlock;

    static constexpr auto& Items = GameDataManager::Weapons;
    static constexpr auto& Skins = GameDataManager::WeaponSkins;
    static constexpr auto& OwnedItems = GameDataManager::InventoryWeapons;
    static constexpr auto& OwnedSkins = GameDataManager::InventoryWeaponSkins;

    static constexpr auto ITEM_OF_SKIN = &Models::WeaponSkin::WeaponId;
    static constexpr auto ID_OF_OWNED_SKIN = &Models::InventoryWeaponSkin::WeaponSkinId;
    static constexpr auto ITEMS_IN_REPLY = &Models::Inventory::Weapons;
    static constexpr auto SKINS_IN_REPLY = &Models::Inventory::WeaponSkins;

    static constexpr auto AddItem = &GameDataManager::AddInventoryWeapon;
    static constexpr auto AddSkin = &GameDataManager::AddInventoryWeaponSkin;
    static constexpr auto Upgrade = &WebClient::UpgradeWeapon;
    static constexpr auto UnlockSkin = &WebClient::UnlockWeaponSkin;
    static constexpr auto ApplySkin = &WebClient::ApplyWeaponSkin;
    static constexpr auto RemoveSkin = &WebClient::RemoveWeaponSkin;
};

/// Calls a function with the traits of a kind.
auto WithTraits(ItemKind kind, const auto& use)
{
    return kind == ItemKind::Character ? use(CharacterTraits()) : use(WeaponTraits());
}
