#pragma once

#include "web/records/Record.h"

namespace Velunor::Api::Models
{
/// What a kit does. Times are in milliseconds.
struct KitProperties
{
    std::optional<std::string> EmissionType; ///< "Place" or "Throw"
    int32_t Damage = 0;
    float ThrowForce = 0; ///< 0 for the usual one of what is thrown
    float TriggerRadius = 0;
    float CriticalBlastRadiusSqr = 0;
    float ExplosionRadius = 0;
    uint32_t ActivationTime = 0;         ///< after it has landed, before anything sets it off
    uint32_t TriggerTime = 0;            ///< between two burns of a fire
    int32_t TriggerExecutionDelayMs = 0; ///< from when it is set off until it acts
    int32_t CooldownTime = 0;
    int32_t EmissionsPerSpawn = 0; ///< in one life; 0 for any number
    uint32_t ExpirationTime = 0;
    bool IsDamageable = false;
    bool IsExplodable = false;
    int16_t Health = 0;

    DESCRIBE(KitProperties, EmissionType, Damage, ThrowForce, TriggerRadius, CriticalBlastRadiusSqr, ExplosionRadius,
             ActivationTime, TriggerTime, TriggerExecutionDelayMs, CooldownTime, EmissionsPerSpawn, ExpirationTime,
             IsDamageable, IsExplodable, Health)
};

/// A kit of the game.
struct Kit
{
    std::optional<std::string> Id;
    std::optional<std::string> Name;
    std::optional<std::string> Description;
    int32_t Price = 0;                 ///< in thorium
    std::optional<std::string> Prefab; ///< the model of what is placed or thrown
    std::shared_ptr<KitProperties> Properties;
    bool AppearsInInventory = false;
    int32_t SortOrder = 0; ///< only travels

    DESCRIBE(Kit, Id, Name, Description, Price, Prefab, Properties, AppearsInInventory, SortOrder)
};
}
