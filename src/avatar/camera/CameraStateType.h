#pragma once

#include "engine/base/Enumeration.h"

/// The ways in which the camera can watch.
enum class CameraStateType
{
    Manual, ///< it stays where it is put
    FirstPerson,
    ThirdPerson,
    Orbit,
    Spawn,
    TiltShot,
    RangedKillcam,
    InfectedKillcam,
    GoPro,
    Knockdown,
    Generator, ///< round the podium or the drop zone, when a match is over
    Scope
};
ENUMERATION(CameraStateType, Manual, FirstPerson, ThirdPerson, Orbit, Spawn, TiltShot, RangedKillcam, InfectedKillcam,
            GoPro, Knockdown, Generator, Scope)
