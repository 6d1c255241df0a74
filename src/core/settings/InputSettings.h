#pragma once

#include "engine/base/Describe.h"

/// How fingers, gamepad and mouse become a walk and a look. Angles are in degrees, and a damping is a rate per second.
struct InputSettings
{
    int32_t VerticalLookUpLimit = 0;
    int32_t VerticalLookDownLimit = 0;

    bool MoveAccelerationEnabled = false; ///< the walk eases towards the stick on the screen
    float MoveDeltaMultiplier = 0;
    float MoveDeltaDeadzone = 0; ///< in sizes of the stick's half of the screen
    float XMoveDamping = 0;
    float ZMoveDamping = 0;

    float AimPrecisionDampening = 0; ///< these three until the player chooses others
    float AimPrecision = 0;
    float ScopeSensitivity = 0;

    float XLookResetDamping = 0; ///< ends the turn after the finger has left
    float ZLookResetDamping = 0;
    float UserSensitivityMin = 0;
    float UserSensitivityMax = 0;

    float GamepadLookMinSensitivity = 0; ///< degrees in a sixtieth of a second
    float GamepadLookMaxSensitivity = 0;
    float GamepadMoveMinSensitivity = 0;
    float GamepadMoveMaxSensitivity = 0;

    float GalaxyS7Sensitivity = 0; ///< degrees for each pixel that a finger slides

    float MouseSensitivityX = 0; ///< degrees for each pixel
    float MouseSensitivityY = 0;
    float MouseClampMagnitude = 0; ///< the most degrees in a frame
    float MouseDeltaSmoothing = 0;

    DESCRIBE(InputSettings, VerticalLookUpLimit, VerticalLookDownLimit, MoveAccelerationEnabled, MoveDeltaMultiplier,
             MoveDeltaDeadzone, XMoveDamping, ZMoveDamping, AimPrecisionDampening, AimPrecision, ScopeSensitivity,
             XLookResetDamping, ZLookResetDamping, UserSensitivityMin, UserSensitivityMax, GamepadLookMinSensitivity,
             GamepadLookMaxSensitivity, GamepadMoveMinSensitivity, GamepadMoveMaxSensitivity, GalaxyS7Sensitivity,
             MouseSensitivityX, MouseSensitivityY, MouseClampMagnitude, MouseDeltaSmoothing)
};
