#pragma once

#include "engine/base/Describe.h"

/// How a character moves in its surroundings, in metres and seconds.
struct EnvironmentSettings
{
    float Gravity = 9.81f;
    float TerminalVelocity = 20; ///< the fastest fall
    float GravityChangeDamping = 1;
    float GroundAcceleration = 40;
    float GroundFriction = 15;
    float AirAcceleration = 10;
    float AirFriction = 1;

    DESCRIBE(EnvironmentSettings, Gravity, TerminalVelocity, GravityChangeDamping, GroundAcceleration, GroundFriction,
             AirAcceleration, AirFriction)
};

/// What holds on all maps.
struct MapSettings
{
    EnvironmentSettings DefaultEnvironmentSettings; ///< outside of the areas that have their own

    DESCRIBE(MapSettings, DefaultEnvironmentSettings)
};
