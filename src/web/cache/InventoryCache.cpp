#include "web/cache/InventoryCache.h"

#include "web/cache/GameDataManager.h"

RecordMap<&Models::LoadoutCharacter::Id> InventoryCache::InventoryCharacters;
RecordMap<&Models::LoadoutWeapon::Id> InventoryCache::InventoryWeapons;
RecordMap<&Models::LoadoutKit::Id> InventoryCache::InventoryKits;
RecordMap<&Models::InventoryCharacterSkin::CharacterSkinId> InventoryCache::InventoryCharacterSkins;
RecordMap<&Models::InventoryWeaponSkin::WeaponSkinId> InventoryCache::InventoryWeaponSkins;
RecordMap<&Models::InventoryContraband::ContrabandId> InventoryCache::InventoryContraband;
std::map<CardType, InventoryCache::Cards> InventoryCache::InventoryCards;

void InventoryCache::SetInventory(const Models::Inventory& inventory)
{
    InventoryCharacters = inventory.Characters;
    InventoryWeapons = inventory.Weapons;
    InventoryKits = inventory.Kits;
    InventoryCharacterSkins = inventory.CharacterSkins;
    InventoryWeaponSkins = inventory.WeaponSkins;
    InventoryContraband = inventory.Contraband;
    GameDataManager::InventoryCrates = inventory.Crates;
    InventoryCards = {{CardType::Character, inventory.CharacterCards},
                      {CardType::CharacterSkin, inventory.CharacterSkinCards},
                      {CardType::Weapon, inventory.WeaponCards},
                      {CardType::WeaponSkin, inventory.WeaponSkinCards}};
}

void InventoryCache::AddInventoryCharacter(const Models::Character& character)
{
    InventoryCharacters.Add(std::make_shared<Models::LoadoutCharacter>(character.Id, "", FIRST_LEVEL));
}

void InventoryCache::AddInventoryWeapon(const Models::Weapon& weapon)
{
    InventoryWeapons.Add(std::make_shared<Models::LoadoutWeapon>(weapon.Id, FIRST_LEVEL, ""));
}

void InventoryCache::AddInventoryCharacterSkin(const std::shared_ptr<Models::InventoryCharacterSkin>& skin)
{
    if (InventoryCharacterSkins.Add(skin))
        OnBadgeAdded(*skin->CharacterSkinId, UITag::Characters, "");
}

void InventoryCache::RemoveInventoryCharacterSkin(const std::string& skinId)
{
    if (InventoryCharacterSkins.Remove(skinId))
        OnBadgeRemoved(skinId);
}

static std::string BadgeOf(const Models::InventoryWeaponSkin& skin)
{
    return Format("{0}{1}", skin.WeaponId, skin.WeaponSkinId);
}

void InventoryCache::AddInventoryWeaponSkin(const std::shared_ptr<Models::InventoryWeaponSkin>& skin)
{
    if (InventoryWeaponSkins.Add(skin))
        OnBadgeAdded(BadgeOf(*skin), UITag::Weapons, "");
}

void InventoryCache::RemoveInventoryWeaponSkin(const std::string& skinId)
{
    const auto skin = InventoryWeaponSkins.Find(skinId);
    if (InventoryWeaponSkins.Remove(skinId))
        OnBadgeRemoved(BadgeOf(*skin));
}

int32_t InventoryCache::GetCardQuantity(const std::optional<std::string>& cardId, CardType type)
{
    const auto cards = InventoryCards[type].Find(cardId);
    return cards ? cards->Quantity : 0;
}

/// Marks the cards of a skin that the player doesn't own if they suffice to unlock it.
template <class Skin>
static void MarkUnlockable(const Models::InventoryCard& cards, const auto& skins, const auto& ownedSkins,
                           std::optional<std::string> Skin::*item)
{
    const auto skin = skins.Find(cards.Id);
    if (skin && !ownedSkins.Contains(cards.Id) && cards.Quantity >= skin->CardCost)
        InventoryCache::OnBadgeAdded(*cards.Id, UITag::Inventory, ((*skin).*item).value_or(""));
}

void InventoryCache::AddCards(const std::shared_ptr<Models::InventoryCard>& cards, CardType type)
{
    const bool isFirst = InventoryCards[type].Add(cards);
    const auto held = InventoryCards[type].Find(cards->Id);
    if (!held)
        return;
    if (!isFirst)
        held->Quantity += cards->Quantity;

    if (type == CardType::CharacterSkin)
        MarkUnlockable(*held, GameDataManager::CharacterSkins, InventoryCharacterSkins,
                       &Models::CharacterSkin::CharacterId);
    else if (type == CardType::WeaponSkin)
        MarkUnlockable(*held, GameDataManager::WeaponSkins, InventoryWeaponSkins, &Models::WeaponSkin::WeaponId);
    else if (isFirst)
        OnBadgeAdded(*held->Id, UITag::Inventory, "");
}

void InventoryCache::RemoveCards(const std::optional<std::string>& cardId, CardType type, int32_t quantity)
{
    if (const auto cards = InventoryCards[type].Find(cardId))
        cards->Quantity -= quantity;
}
