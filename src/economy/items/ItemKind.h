#pragma once

#include "web/records/RecordEnumerations.h"

#include <optional>
#include <string>

/// The items that have levels, skins and cards.
enum class ItemKind
{
    Character,
    Weapon
};

/// The items that cards of a type are for, or for whose skins.
constexpr ItemKind ItemKindOf(CardType type)
{
    return type == CardType::Character || type == CardType::CharacterSkin ? ItemKind::Character : ItemKind::Weapon;
}

/// Whether cards of a type unlock a skin.
constexpr bool IsSkinCard(CardType type)
{
    return type == CardType::CharacterSkin || type == CardType::WeaponSkin;
}

/// The rarity that the service names; None for one that the game doesn't know.
inline Rarity RarityOf(const std::optional<std::string>& name)
{
    return EnumValue<Rarity>(name.value_or(""), true).value_or(Rarity::None);
}
