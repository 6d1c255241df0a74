#pragma once

#include "engine/base/Describe.h"
#include "engine/base/Enumeration.h"

/// Whether a push lasts for a step of the physics, or is given all at once.
enum class ForceMode
{
    Force,
    Impulse
};
ENUMERATION(ForceMode, Force, Impulse)

/// How all characters move, fall and lie, in metres, seconds and degrees. A damping is a rate per second.
struct CharacterSettings
{
    float SpeedChangeDamping = 2;
    float FrictionDamping = 50;
    float HeadRotationDamping = 20;
    float FeetRotationDamping = 20;
    float MovingThreshold = 0.3f;  ///< the square of the speed from which a character counts as moving
    float FallingMinVelocity = -5; ///< the way of one frame below which he counts as falling
    float HardLandingFallTime = 0.6f;
    float DeathFallTime = 1;
    float NormalCharacterSlope = 55; ///< the steepest that he climbs
    float LadderCharacterSlope = 85;
    float LadderMovementModifier = 0.2f;

    float HangTime = 1; ///< until a body begins to fall
    float ForceMultiplier = 2;
    float ForceUpwards = 1;
    ::ForceMode ForceMode = ::ForceMode::Impulse;
    float RemoveAfterSecs = 15;        ///< until it sinks into the ground
    float DestroyAfterRemovedSecs = 3; ///< and until it is gone then

    float DashForce = 50; ///< of an infected survivor
    float DashFalloff = 5;
    float DashMass = 3;

    DESCRIBE(CharacterSettings, SpeedChangeDamping, FrictionDamping, HeadRotationDamping, FeetRotationDamping,
             MovingThreshold, FallingMinVelocity, HardLandingFallTime, DeathFallTime, NormalCharacterSlope,
             LadderCharacterSlope, LadderMovementModifier, HangTime, ForceMultiplier, ForceUpwards, ForceMode,
             RemoveAfterSecs, DestroyAfterRemovedSecs, DashForce, DashFalloff, DashMass)
};
