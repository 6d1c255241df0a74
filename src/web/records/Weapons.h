#pragma once

#include "web/records/Record.h"

namespace Velunor::Api::Models
{
/// A weapon of the game.
struct Weapon
{
    std::optional<std::string> Id;
    std::optional<std::string> Name;
    std::optional<std::string> Description;
    std::optional<std::string> Prefab; ///< its model
    int32_t SortOrder = 0;             ///< only travels
    int32_t LevelLock = 0;             ///< the player's level that unlocks it
    std::optional<std::string> Type;   ///< a WeaponType in small letters
    bool AppearsInInventory = false;
    int32_t MaxUpgradeLevel = 0;

    DESCRIBE(Weapon, Id, Name, Description, Prefab, SortOrder, LevelLock, Type, AppearsInInventory, MaxUpgradeLevel)
};

/// What a weapon does at a level. The scanner is that of weapons which lock on to targets.
struct WeaponProperties
{
    int32_t DamagePerProjectile = 0;
    float ReloadTimeSecs = 0;
    int32_t RoundsPerMinute = 0;
    int32_t MagSize = 0;
    int32_t InitialMagCount = 0;
    int32_t MaxMagCount = 0;
    float MovementModifier = 0; ///< multiplies the speed of who holds the weapon
    int32_t ProjectilesPerShot = 0;
    float Range = 0;
    float Spread = 0; ///< in degrees
    float ScannerCooldownSecs = 0;
    float ScannerLockHeading = 0; ///< the least cosine between the view and the way to a target
    float ScannerMinDistance = 0;
    float ScannerMaxDistance = 0;
    int32_t ScannerMaxLocks = 0;
    float ScannerAcquireSecs = 0;
    float ScannerLockSecs = 0;
    std::optional<std::string> ReticleType; ///< a ReticleType
    std::optional<std::string> EffectType;  ///< only travels
    float EffectLength = 0;                 ///< only travels
    bool HasScope = false;
    float ScopeMin = 0;
    float ScopeMax = 0;
    bool Burstmode = false;
    float BurstSpeed = 0; ///< seconds between the shots of a burst
    float DamageFalloff = 0;

    DESCRIBE(WeaponProperties, DamagePerProjectile, ReloadTimeSecs, RoundsPerMinute, MagSize, InitialMagCount,
             MaxMagCount, MovementModifier, ProjectilesPerShot, Range, Spread, ScannerCooldownSecs, ScannerLockHeading,
             ScannerMinDistance, ScannerMaxDistance, ScannerMaxLocks, ScannerAcquireSecs, ScannerLockSecs, ReticleType,
             EffectType, EffectLength, HasScope, ScopeMin, ScopeMax, Burstmode, BurstSpeed, DamageFalloff)
};

/// A weapon at a level.
struct WeaponUpgrade
{
    std::optional<std::string> Id; ///< such as "saber_level_2"
    std::shared_ptr<WeaponProperties> Properties;

    DESCRIBE(WeaponUpgrade, Id, Properties)
};

/// A look of a weapon.
struct WeaponSkin
{
    std::optional<std::string> Id;
    std::optional<std::string> WeaponId;
    std::optional<std::string> Name;
    std::optional<std::string> Description; ///< only travels
    int32_t Price = 0;                      ///< in thorium, besides the cards
    std::optional<std::string> Rarity;      ///< a Rarity
    int32_t CardCost = 0;                   ///< cards needed to unlock it
    int32_t LevelLock = 0;                  ///< the player's level that unlocks it
    bool AppearsInInventory = false;
    bool DisplayOnlyOwned = false;

    DESCRIBE(WeaponSkin, Id, WeaponId, Name, Description, Price, Rarity, CardCost, LevelLock, AppearsInInventory,
             DisplayOnlyOwned)
};
}
