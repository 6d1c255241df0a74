#pragma once

#include "engine/base/Describe.h"
#include "net/protocol/ShortVector3.h"

#include <optional>
#include <string>

// What happens to the things of a match, as rooms send it. Each thing has an id of its own in the match.

/// A pickup that lies in the match.
struct PhotonPickup
{
    int32_t Id = 0;
    std::optional<std::string> PickupId; ///< its kind
    ShortVector3 Position;

    DESCRIBE(PhotonPickup, Id, PickupId, Position)
};

/// A prop that the room places.
struct PhotonProp
{
    int32_t Id = 0;
    std::optional<std::string> PropId; ///< its kind
    ShortVector3 Position;
    ShortVector3 Rotation; ///< in degrees about each axis

    DESCRIBE(PhotonProp, Id, PropId, Position, Rotation)
};

/// A wave of infected that begins.
struct WaveData
{
    int32_t Index = 0;
    int32_t WarmupSec = 0; ///< seconds until it comes
    int32_t InfectedAmount = 0;

    DESCRIBE(WaveData, Index, WarmupSec, InfectedAmount)
};
