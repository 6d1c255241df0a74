#pragma once

#include "net/protocol/MatchEnumerations.h"
#include "web/records/Record.h"

namespace Velunor::Api::Models
{
/// A character of the game.
struct Character
{
    std::optional<std::string> Id;
    std::optional<std::string> Name;
    std::optional<std::string> Description;
    std::optional<std::string> Prefab; ///< its model
    ::BehaviourType BehaviourType{};   ///< only travels
    int32_t SortOrder = 0;             ///< only travels
    int32_t LevelLock = 0;             ///< the player's level that unlocks it
    bool AppearsInInventory = false;
    int32_t MaxUpgradeLevel = 0;

    DESCRIBE(Character, Id, Name, Description, Prefab, BehaviourType, SortOrder, LevelLock, AppearsInInventory,
             MaxUpgradeLevel)
};

/// How strong a character is at a level.
struct CharacterProperties
{
    int16_t MaxHealth = 0;
    int32_t HealthRegenAmount = 0;
    float Mobility = 0;                          ///< multiplies the speed
    std::optional<std::string> KillRewardPickup; ///< left behind by the dead
    int32_t KillRewardPickupChance = 0;

    DESCRIBE(CharacterProperties, MaxHealth, HealthRegenAmount, Mobility, KillRewardPickup, KillRewardPickupChance)
};

/// A character at a level.
struct CharacterUpgrade
{
    std::optional<std::string> Id; ///< such as "medic_level_2"
    std::shared_ptr<CharacterProperties> Properties;

    DESCRIBE(CharacterUpgrade, Id, Properties)
};

/// A look of a character.
struct CharacterSkin
{
    std::optional<std::string> Id;
    std::optional<std::string> CharacterId;
    std::optional<std::string> Name;
    std::optional<std::string> Description; ///< only travels
    int32_t Price = 0;                      ///< in thorium, besides the cards
    std::optional<std::string> Rarity;      ///< a Rarity
    int32_t CardCost = 0;                   ///< cards needed to unlock it
    int32_t LevelLock = 0;                  ///< the player's level that unlocks it
    bool AppearsInInventory = false;
    bool DisplayOnlyOwned = false;

    DESCRIBE(CharacterSkin, Id, CharacterId, Name, Description, Price, Rarity, CardCost, LevelLock, AppearsInInventory,
             DisplayOnlyOwned)
};
}
