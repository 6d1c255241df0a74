#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/render/Colour.h"

/// How the locks of a weapon look and sound.
struct SmartShooterSettings
{
    Colour AcquiredColor;
    Colour LockingColor;
    Colour LockedColor;
    float LineThickness = 0;
    float TargetThickness = 0;
    int32_t LineSegments = 0;
    int32_t CircleSegments = 0;
    float StartLockingSize = 0;
    float EndLockingSize = 0;
    Asset<AudioClip> HeadShotAudio; ///< when the local player kills another one by a shot in the head

    DESCRIBE(SmartShooterSettings, AcquiredColor, LockingColor, LockedColor, LineThickness, TargetThickness,
             LineSegments, CircleSegments, StartLockingSize, EndLockingSize, HeadShotAudio)
};
