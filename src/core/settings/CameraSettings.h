#pragma once

#include "engine/base/Describe.h"

/// How the view sways: it nods and rolls by so many degrees, at so many radians a second.
struct CameraBobData
{
    float XAmplitude = 0;
    float ZAmplitude = 0;
    float XFrequency = 0;
    float ZFrequency = 0;

    DESCRIBE(CameraBobData, XAmplitude, ZAmplitude, XFrequency, ZFrequency)
};

/// How the camera circles something.
struct CameraOrbit
{
    float Speed = 0;        ///< degrees a second
    float Distance = 0;     ///< metres, as below
    float Height = 0;       ///< of the camera above its target
    float TargetHeight = 0; ///< of the point that it looks at

    DESCRIBE(CameraOrbit, Speed, Distance, Height, TargetHeight)
};

/// How the camera moves, in metres and degrees. A speed is the rate per second at which something eases.
struct CameraSettings
{
    float FpsStrafeRollAmount = 0;
    float FpsStrafeRollSpeed = 0;
    float FpsDefaultFOV = 0;
    float FpsLowWHRatioFOV = 0; ///< on screens that are nearly square
    float FpsFOVAdaptionSpeed = 0;
    float QuickLookDegrees = 0;
    float QuickLookSpeed = 0; ///< degrees a second
    CameraBobData FpsIdleBob;
    CameraBobData FpsRunBob;

    float TpsFieldOfView = 0;
    float TpsDistance = 0;
    float TpsMinDistance = 0;
    float TpsUpOffset = 0;
    float TpsCollisionSpeed = 0;
    float TpsVelocitySpeed = 0;
    float TpsRotationSpeed = 0;
    CameraBobData TpsIdleBob;
    CameraBobData TpsRunBob;

    CameraOrbit Orbit;
    CameraOrbit SpawnOrbit;
    CameraOrbit GeneratorOrbit;
    float GeneratorOrbitFOV = 0;

    CameraBobData KnockdownBob;
    float KnockdownFOV = 0;
    float KnockdownTiltAngle = 0;
    float KnockdownFOVAdaptionSpeed = 0;

    DESCRIBE(CameraSettings, FpsStrafeRollAmount, FpsStrafeRollSpeed, FpsDefaultFOV, FpsLowWHRatioFOV,
             FpsFOVAdaptionSpeed, QuickLookDegrees, QuickLookSpeed, FpsIdleBob, FpsRunBob, TpsFieldOfView, TpsDistance,
             TpsMinDistance, TpsUpOffset, TpsCollisionSpeed, TpsVelocitySpeed, TpsRotationSpeed, TpsIdleBob, TpsRunBob,
             Orbit, SpawnOrbit, GeneratorOrbit, GeneratorOrbitFOV, KnockdownBob, KnockdownFOV, KnockdownTiltAngle,
             KnockdownFOVAdaptionSpeed)
};
